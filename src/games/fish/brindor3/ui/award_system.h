#pragma once

#include "games/fish/brindor3/net/user_account.h"
#include "games/fish/brindor3/rules/fish_kind.h"
#include "games/fish/brindor3/ui/firestorm_panel.h"
#include "games/fish/common/ui/seat_awards.h"

namespace Brindor3 {

using namespace fish;

// Besides the coins: the number of a big fish, which keeps to it, and the boards of the bonuses.
class AwardSystem : public SeatAwards {
 public:
  UI::FirestormPanel& createStormPanel(int32_t player, Vec2 seat);
  UI::FirestormPanel* stormPanel(int32_t player) const { return m_stormPanels.at(size_t(player)).get(); }
  void awaitEventWin() { m_UISystem->awaitWin(m_UISystem->ownSeat(), true); }  // until its last coin is there
  void CreateEventCoinAward(const Object& from, int32_t size, int32_t win) {   // size: in percent, one of three
    start(shower(m_Coordinates->placeOf(from), size, win));
  }
  void CreateRollScoreAward(const BlastData&, Object& fish, Callback<void()> endCallback);
  // The player's own win goes to the log once its banner, if there is one, has paid it.
  void Settle(const Banner&, enumFishKind, int32_t odds, int32_t bet) override;

  FIELDS_ON(SeatAwards, m_User)

 protected:
  void paid(enumFishKind, const BlastData&) override;

 private:
  Routine shower(Vec2 from, int32_t size, int32_t win);

  Ref<Player::UserAccount> m_User;
  std::array<Ref<UI::FirestormPanel>, MAX_PLAYERS> m_stormPanels;  // the last one of each seat
};

// One of the jackpot's. It jumps out of the treasure first.
class EventCoin : public Component {
 public:
  void Initialize(Vec2 from, Vec2 destination, float size, Callback<void()> onFinished) {
    start(fly(from, destination, size, std::move(onFinished)));
  }

 private:
  Routine fly(Vec2 from, Vec2 destination, float size, Callback<void()> onFinished);
};

// The win of a big fish, which counts up stage by stage.
class RollScoreAward : public Component {
 public:
  void Initialize(const BlastData& kill, Object& fish, Callback<void()> endCallback);
  static std::vector<int32_t> oddsLevels(int32_t odds);  // where the stages end
  FIELDS(m_Coordinates, m_Sound)

 protected:
  void onLate() override;
  void onDisable() override { m_rolling.Stop(); }

 private:
  Routine roll(BlastData, Callback<void()> endCallback);

  Ref<BD2Plus_Coordinates> m_Coordinates;
  Ref<BD2Plus_SoundManager> m_Sound;
  Ref<Object> _fishTransform;
  SoundLoop m_rolling;
};

}  // namespace Brindor3
