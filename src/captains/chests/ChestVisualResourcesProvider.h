#pragma once

#include "captains/ChestInterfaces.h"
#include "foundation/ContextParts.h"
#include "foundation/Forward.h"

namespace captains {

class ICaptainData;

class ChestVisualResourcesProvider final : public foundation::Implements<IChestVisualResourcesProvider> {
 public:
  ChestVisualResourcesProvider(const ICaptainChestData& data, const ICaptainData& captains, const ChestsConfig& config,
                               const foundation::ILocalizationService& texts)
      : data_(data), captains_(captains), config_(config), texts_(texts) {}

  ChestContentDescription GetChestDescription(int chestId) const override;
  void ShowChest(foundation::IDisposer& open, engine::Element& panel, int chestId) const override;

 private:
  const ICaptainChestData& data_;
  const ICaptainData& captains_;
  const ChestsConfig& config_;
  const foundation::ILocalizationService& texts_;
};

}  // namespace captains
