// Shows a row for each item of a list.
//
//   ShowRows<Button>(disposer, interface, view.Get("chests"), "chest_slot", slots, [this](Button& row, IChestSlotModel* slot) {
//     row.Get<Label>("name").SetText(row, slot->Name());  // ends with the row
//     row.OnButtonClicked().Subscribe(row, [this, slot] { Select(*slot); });
//   });
//
// The rows of a reactive list are added, moved and ended with their items. Any other range is shown once, as it is now. Rows come after the
// children from the template, and all end with the owner.
#pragma once

#include <algorithm>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "engine/ui/Interface.h"
#include "foundation/Ref.h"

namespace engine {
namespace detail {

template <class Kind, class Item, class Fill>
class Rows : public foundation::Disposer {
 public:
  Rows(Interface& interface, Element& list, std::string_view rowTemplate, Fill fill)
      : interface_(interface),
        list_(list),
        template_(rowTemplate),
        fill_(std::move(fill)),
        first_(static_cast<int>(list.Children().size())) {}

  void Show(const std::vector<Item>& items) {
    if (!list_ || IsDisposed()) return Dispose();
    const unsigned time = ++times_;
    std::vector<Row> before = std::exchange(rows_, {});
    for (const Item& item : items) {
      const auto known = std::find_if(before.begin(), before.end(), [&](const Row& row) { return row.element && row.item == item; });
      rows_.push_back({item, known == before.end() ? nullptr : std::exchange(known->element, nullptr)});
    }
    for (const Row& gone : before)
      if (gone.element) gone.element->Dispose();

    for (std::size_t i = 0; i < rows_.size(); ++i) {
      const int place = first_ + static_cast<int>(i);
      if (rows_[i].element) {
        if (rows_[i].element->Index() != place) rows_[i].element->SetIndex(place);
        continue;
      }
      Kind& row = interface_.Make<Kind>(template_, *this);
      rows_[i].element = &row;
      row.SetParent(list_.Get());
      row.SetIndex(place);
      fill_(row, items[i]);
      if (time != times_ || IsDisposed()) return;  // fill_ has changed the items, which shows all rows, or closed the panel
    }
  }

 private:
  struct Row {
    Item item;
    Element* element;
  };
  Interface& interface_;
  const foundation::Ref<Element> list_;
  const std::string template_;
  Fill fill_;
  const int first_;
  std::vector<Row> rows_;
  unsigned times_ = 0;
};

}  // namespace detail

template <class Kind = Element, class Items, class Fill>
void ShowRows(foundation::IDisposer& owner, Interface& interface, Element& list, std::string_view rowTemplate, const Items& items,
              Fill fill) {
  using Item = std::decay_t<decltype(*items.begin())>;
  auto& rows = foundation::MakeOwned<detail::Rows<Kind, Item, Fill>>(owner, interface, list, rowTemplate, std::move(fill));
  const auto show = [&rows, &items] { rows.Show({items.begin(), items.end()}); };
  if constexpr (requires { items.ObserveAdd(); }) {
    items.ObserveAdd().Subscribe(rows, show);
    items.ObserveRemove().Subscribe(rows, show);
    if constexpr (requires { items.ObserveMove(); }) {
      items.ObserveMove().Subscribe(rows, show);
      items.ObserveReplace().Subscribe(rows, show);
    }
  }
  show();
}

}  // namespace engine
