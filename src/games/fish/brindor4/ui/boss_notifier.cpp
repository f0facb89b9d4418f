/*
 * Stages the payout of a boss as one timed routine: the token appears, the banner opens, the token
 * travels to its slot, the number rolls, and the banner ends before the caller hears of it. The
 * claim is shared with other code and may be released meanwhile, so it is tested again after the
 * waits.
 */
#include "framework/game/ui/number_animation.h"
#include "games/fish/common/ui/seat_awards.h"
#include "games/fish/common/ui/seat_notifier.h"

namespace Brindor4::UI {

using namespace fish;

// Its medal comes out of a king's coins, and its banner stands at the seat by the time that it sets out.
class BossNotifier : public SeatNotifier {
 public:
  FIELDS_ON(SeatNotifier, m_Places)

 protected:
  Routine payBoss(std::string kind, BlastData kill, Ref<BossClaim> claim, Callback<void()> ended) override {
    constexpr double kAppears = 0.8, kCoins = 2;
    constexpr float DEF_TOKEN_MOVE_TIME = 1.25f;
    constexpr double WIN_ROLL_TIME = 2, kMakesRoom = 0.75;  // the banner, for its number
    const bool isQuick = kind == "king_turtle" || kind == "king_crystal" || kind == "king_crocodile";
    const double shown = isQuick ? 3.5 : 5;
    co_await seconds(kAppears);
    const bool isThere = claim && !claim->isReleased;
    const Ref<BossToken> token =
        isThere ? _pool->Spawn<BossToken>("bossToken", m_Places->WorldToCanvas(claim->at)) : Ref<BossToken>();
    if (isThere) (claim->token = token)->Show(kind);
    // The waits are differences on one clock: token at 0.8 s, banner at 2 s, value at 2.5 s, end
    // at 6.75 s for the quick kinds and 8.25 s for others.
    co_await seconds(kCoins - kAppears);
    const Banner banner = CreateBonusNotification(kill.Player, kind, kill.IsLocal);
    banner.get()->object().find("Number")->get<PX_UNumberAnimation>()->SetRollingTime(WIN_ROLL_TIME);
    // Ties the token's end to the banner's, however that comes about.
    if (claim) banner.get()->onEnd.add({claim.get(), &BossClaim::endToken});
    if (claim && claim->token) {
      const Vec2 slot = dynamic_cast<SeatBanner&>(*banner.get()).tokenPosition();
      tween::move(token->object(), vec3(slot), DEF_TOKEN_MOVE_TIME).ease(Ease::Linear);
    }
    co_await seconds(DEF_TOKEN_MOVE_TIME - kMakesRoom);
    banner.SetValue(kill.Win());
    co_await seconds(kMakesRoom + shown);
    banner.End();
    ended();
  }

 private:
  Ref<BD2Plus_Coordinates> m_Places;
};

}  // namespace Brindor4::UI

REGISTER_COMPONENT(Brindor4::UI::BossNotifier)
