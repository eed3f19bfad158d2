// The game's texts in the player's language.
//
//   button_.SetText(localization.GetTranslation("Upgrade"));
//   title_.SetText(localization.Format("LevelX", 5));       // "Level {0}"
//   localization.CurrentLanguageCode().Subscribe(disposer, [this] { ShowTexts(); });
//
// A text built in code is built anew when the language changes; the interface does so itself for texts in its templates.
#pragma once

#include <fmt/core.h>

#include <filesystem>
#include <initializer_list>
#include <string>
#include <string_view>
#include <unordered_map>
#include <unordered_set>
#include <vector>

#include "foundation/Context.h"
#include "foundation/Logger.h"
#include "foundation/ReactiveProperty.h"

namespace foundation {

class ILocalizationService {
 public:
  virtual ~ILocalizationService() = default;
  virtual const ReactiveProperty<std::string>& CurrentLanguageCode() const = 0;
  // An unknown code changes nothing.
  virtual void SetCurrentLanguageCode(const std::string& code) = 0;
  // The codes of all languages, in the order in which a player chooses among them.
  virtual std::vector<std::string> Languages() const = 0;
  // "Deutsch": what a language calls itself.
  virtual std::string LanguageName(const std::string& code) const = 0;
  // A missing term shows its own name.
  virtual std::string GetTranslation(std::string_view term) const = 0;

  // The text with {0}, {1}, ... replaced by the values.
  template <class... Values>
  std::string Format(std::string_view term, const Values&... values) const {
    return Fill(GetTranslation(term), {fmt::format("{}", values)...});
  }
  static std::string Fill(std::string_view text, std::initializer_list<std::string> values);
};

// The latest value again whenever the language changes.
template <class T>
Observable<T> UpdateOnCurrentLanguage(const IObservable<T>& source, const ILocalizationService& localization) {
  return CombineLatest(source, localization.CurrentLanguageCode(), [](const T& value, const std::string&) { return value; });
}

struct TermsFolder {
  std::filesystem::path Path;
};

// Reads assets/terms/<code>.csv. English stands in for what a language lacks.
class LocalizationService final : public Implements<ILocalizationService> {
 public:
  LocalizationService(const TermsFolder& folder, ILogger& logger);

  const ReactiveProperty<std::string>& CurrentLanguageCode() const override { return code_; }
  void SetCurrentLanguageCode(const std::string& code) override;
  std::vector<std::string> Languages() const override { return languages_; }
  std::string LanguageName(const std::string& code) const override;
  std::string GetTranslation(std::string_view term) const override;

 private:
  using Texts = std::unordered_map<std::string, std::string>;
  Texts Load(const std::string& code) const;

  const std::filesystem::path folder_;
  ILogger& logger_;
  std::vector<std::string> languages_;
  Texts english_, texts_;
  mutable std::unordered_set<std::string> missing_;  // terms that were reported
  ReactiveProperty<std::string> code_;
};

}  // namespace foundation
