/*
 * Reads a ticket's win list for its sum and its badges, works out the seconds left to a service
 * time, and masks the names of winners. List entries that cannot be read are skipped, and an
 * unreadable time counts as none left, so the screens need no error handling for either.
 */
#include "lobby/lottery/second/mm_data.h"

#include <algorithm>

#include "app/main/check_version.h"
#include "lobby/pages/operator_time.h"

namespace {

// The constant exists for its side effect, adding the listener at program start. The text goes to
// a static member and so outlasts MMLottery_Data::Release().
[[maybe_unused]] const bool kHearsOfFirstPrize = [] {
  CheckVersion::feature("Lottery1stPrize").add([](const std::string& text, int32_t) {
    MMLottery_Data::s1StPrize = text;
  });
  return true;
}();

// Column 0 holds codes, column 1 amounts: "5,100;6,100" gives {5, 6} or {100, 100}.
std::vector<int64_t> winColumn(const std::string& winList, size_t column) {
  std::vector<int64_t> all;
  for (const std::string& entry : text::split(winList, ";")) {
    const std::vector<std::string> parts = text::split(entry, ",");
    if (int64_t number = 0; column < parts.size() && text::parse(parts[column], number)) all.push_back(number);
  }
  return all;
}

}  // namespace

int64_t MMTicket::amount() const {
  int64_t sum = 0;
  for (const int64_t won : winColumn(WinList, 1)) sum += won;
  return sum;
}

std::vector<MMTicket::Badge> MMTicket::badges() const {
  constexpr size_t kKindOf[]{0, 1, 2, 3, 4, 4, 4, 4, 5, 5, 5, 5};  // by code, from 1
  constexpr float kOfFour[]{-185, -135, -85, -35};
  std::array<size_t, 6> times{};
  size_t total = 0;
  for (const int64_t code : winColumn(WinList, 0))
    if (code >= 1 && code <= std::ssize(kKindOf)) ++times[kKindOf[code - 1]], ++total;
  std::vector<size_t> kinds;
  for (size_t kind = 0; kind < times.size(); ++kind)
    if (times[kind] > 0) kinds.push_back(kind);

  std::vector<Badge> all;
  for (size_t i = 0; i < kinds.size(); ++i) {
    // Codes 5 to 8 share kind 4 and codes 9 to 12 kind 5. Each further win moves the picture on by
    // 2, so two wins of kind 4 give 4 + 2 * 1 = 6.
    const size_t n = times[kinds[i]], picture = kinds[i] + 2 * (n - 1);
    if (kinds.size() == 1 && total <= 4) {
      all.push_back({picture, -105});
    } else if (kinds.size() == 2 && total <= 4) {
      // Of three wins the single one goes left. Otherwise the first kind does, except that of two
      // pairs the second goes left.
      const bool isLeft = total == 3 ? n == 1 : (n == 2) == (i == 1);
      all.push_back({picture, isLeft ? -140.f : -80.f});
    } else if (kinds.size() == 3 && total <= 4) {
      all.push_back({picture, -160 + 50 * float(i)});
    } else if (kinds.size() == 4 && n == 1) {
      all.push_back({picture, kOfFour[all.size()]});
    }
  }
  // Empty for more than four wins in up to three kinds, and for more than four kinds.
  return all;
}

double MMLottery_Data::remainingTo(const std::string& time) const try {
  return double(std::max<int64_t>(readTime(time) - readTime(m_sServerTimes), 0));
} catch (const Error&) {
  return 0;
}

std::string maskedWinner(const std::string& name) {
  const int length = text::units(name);
  if (length <= 4) return name.empty() ? "-" : name;
  // "harbour" has 7 units and keeps two at either end, with 7 - 4 = 3 stars between.
  return text::part(name, 0, 2) + std::string(size_t(length - 4), '*') + text::part(name, length - 2);
}
