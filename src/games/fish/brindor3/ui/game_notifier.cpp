/*
 * Adds a log entry to the boss payout of fish::SeatNotifier. payBoss wraps the caller's callback
 * and hands the wrapper to the base, so the entry is made when the base reports the end.
 */
#include "games/fish/brindor3/ui/award_system.h"
#include "games/fish/common/ui/seat_notifier.h"

namespace Brindor3 {

// Notes in the log what a king has paid.
class GameNotifier : public fish::SeatNotifier {
 public:
  FIELDS_ON(fish::SeatNotifier, m_Awards)

 protected:
  Routine payBoss(std::string banner, BlastData kill, Ref<BossClaim> claim, Callback<void()> ended) override {
    const Callback<void()> noted{this, [this, banner, kill, ended] {
      // The caller's own ending runs first. The entry follows for the local player only, and the
      // empty banner makes Settle write it without waiting.
      ended();
      if (kill.IsLocal) m_Awards->Settle({}, enumFishKind(int32_t(kingOf(banner))), kill.Odds, kill.Bet);
    }};
    return fish::SeatNotifier::payBoss(std::move(banner), kill, std::move(claim), noted);
  }

 private:
  static Fish::ENUM_FISH_KIND kingOf(std::string_view banner) {
    using enum Fish::ENUM_FISH_KIND;
    constexpr std::pair<std::string_view, Fish::ENUM_FISH_KIND> kKings[] = {
        {"king_taco", FISH_KRAKEN_TACO},       {"king_crab", FISH_KRAKEN_CRAB},
        {"king_crystal", FISH_KRAKEN_CRYSTAL}, {"king_crocodile", FISH_KRAKEN_CROCODILE},
        {"king_turtle", FISH_KRAKEN_TURTLE},   {"king_dragon", FISH_KRAKEN_DRAGON}};
    for (const auto& [name, kind] : kKings)
      if (name == banner) return kind;
    // A banner that is not in the table still gets its win logged, but under FISH_NONE.
    return FISH_NONE;
  }

  Ref<AwardSystem> m_Awards;
};

}  // namespace Brindor3

REGISTER_COMPONENT(Brindor3::GameNotifier)
