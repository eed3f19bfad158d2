#include <fmt/format.h>

#include <charconv>
#include <cmath>

#include "foundation/json/JsonText.h"
#include "foundation/json/Utf8.h"

namespace foundation {
namespace {

class Writer {
 public:
  explicit Writer(bool indented) : indented_(indented) {}

  std::string Whole(const Json& json) && {
    Value(json);
    return std::move(text_);
  }

 private:
  [[noreturn]] void Fail(const std::string& reason) const { throw JsonError(reason, text_.size()); }

  void Value(const Json& json) {
    switch (json.type()) {
      case Json::value_t::object:
        Container('{', '}', json.get_ref<const Json::object_t&>(), [this](const auto& member) {
          String(member.first);
          text_ += indented_ ? ": " : ":";
          Value(member.second);
        });
        break;
      case Json::value_t::array:
        Container('[', ']', json.get_ref<const Json::array_t&>(), [this](const Json& element) { Value(element); });
        break;
      case Json::value_t::string:
        String(json.get_ref<const std::string&>());
        break;
      case Json::value_t::boolean:
        text_ += json.get<bool>() ? "true" : "false";
        break;
      case Json::value_t::number_integer:
        Number(json.get<std::int64_t>());
        break;
      case Json::value_t::number_unsigned:
        Number(json.get<std::uint64_t>());
        break;
      case Json::value_t::number_float:
        Double(json.get<double>());
        break;
      default:
        text_ += "null";
    }
  }

  template <class Children, class Write>
  void Container(char open, char close, const Children& children, Write write) {
    text_ += open;
    if (++depth_ > MaxJsonDepth) Fail("Too many objects and arrays inside each other");
    bool first = true;
    for (const auto& child : children) {
      if (!first) text_ += ',';
      first = false;
      NewLine();
      write(child);
    }
    --depth_;
    if (!first) NewLine();
    text_ += close;
  }

  void NewLine() {
    if (!indented_) return;
    text_ += '\n';
    text_.append(static_cast<std::size_t>(depth_) * 2, ' ');
  }

  void String(std::string_view string) {
    text_ += '"';
    const char* start = string.data();
    const char* const end = start + string.size();
    for (const char* at = start; at != end;) {
      const auto byte = static_cast<unsigned char>(*at);
      if (byte >= 0x20 && byte < 0x80 && byte != '"' && byte != '\\') {
        ++at;
      } else if (byte >= 0x80) {
        const int length = Utf8Length(at, end);
        if (length == 0) Fail("A string that isn't UTF-8");
        at += length;
      } else {
        text_.append(start, at);
        Escape(*at);
        start = ++at;
      }
    }
    text_.append(start, end);
    text_ += '"';
  }

  void Escape(char character) {
    constexpr std::string_view characters = "\"\\\b\f\n\r\t";
    constexpr std::string_view letters = "\"\\bfnrt";
    if (const std::size_t index = characters.find(character); index != characters.npos) {
      text_ += '\\';
      text_ += letters[index];
    } else {
      fmt::format_to(std::back_inserter(text_), "\\u{:04x}", static_cast<unsigned>(character));
    }
  }

  template <class Value, class... Form>
  std::string_view Number(Value value, Form... form) {
    char digits[32];
    const auto end = std::to_chars(std::begin(digits), std::end(digits), value, form...).ptr;
    text_.append(digits, end);
    return std::string_view(text_).substr(text_.size() - static_cast<std::size_t>(end - digits));
  }

  // Writes the shortest text that reads back to the same value. A point or an exponent distinguishes it from an integer.
  void Double(double value) {
    if (!std::isfinite(value)) Fail(fmt::format("No number: {}", value));
    const double size = std::abs(value);
    if (size != 0 && (size < 1e-5 || size >= 1e15)) {
      Number(value, std::chars_format::scientific);
    } else if (Number(value, std::chars_format::fixed).find('.') == std::string_view::npos) {
      text_ += ".0";
    }
  }

  const bool indented_;
  int depth_ = 0;
  std::string text_;
};

}  // namespace

std::string ToText(const Json& json) { return Writer(false).Whole(json); }
std::string ToIndentedText(const Json& json) { return Writer(true).Whole(json); }

}  // namespace foundation
