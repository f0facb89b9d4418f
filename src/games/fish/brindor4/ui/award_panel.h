#pragma once

#include "games/fish/common/ui/seat_awards.h"

namespace Brindor4::UI {

using namespace fish;

class ScoreRoll;

// Shows every win over the sea.
class AwardPanel : public SeatAwards {
 public:
  // A number where the fish was, and a second later its coins.
  void CreateScoreAndCoins(const BlastData&, enumFishKind, Vec2 fishPosition);
  void CreateWinCoins(Vec2 fishPosition, int32_t player, int32_t count, Callback<void()> onFinished = {}) {
    spray(placeOf(fishPosition), player, count, std::move(onFinished));
  }
  void CreateWinCoins(const Object& title, int32_t player, int32_t count) {
    spray(vec2(title.pos()), player, count, {});
  }
  // The win of a big fish, which counts up and keeps to it.
  ScoreRoll& CreateScoreRoll(const BlastData&, Object& fish, Callback<void()> onFinished);
  void Settle(const Banner&, enumFishKind, int32_t odds, int32_t bet) override;  // the server knows best

  FIELDS_ON(SeatAwards, m_User)

 protected:
  int32_t coinsFor(enumFishKind, bool isLocal) const override;
  void SpawnWinMoneyTips(int32_t playerID, int32_t value, bool isLocal) override;

 private:
  Routine ScoreCoinsTask(BlastData, enumFishKind, Vec2 fishPosition);

  Ref<BD2Plus_LocalUser> m_User;
};

// "+ 120", rising from its seat.
class WinScore : public Component {
 public:
  void Rise(int32_t score, float by) { start(rise(score, by)); }

 private:
  Routine rise(int32_t score, float by);
};

// Counts up in steps, each with a sound of its own. Whoever has made it fades it.
class ScoreRoll : public Component {
 public:
  void Setup(const BlastData&, Object& fish, Callback<void()> onFinished);
  void Fade(float duration);
  static std::vector<int32_t> Steps(int32_t odds);  // where it pauses
  FIELDS(m_Coordinates, m_Sound)

 protected:
  void onLate() override;

 private:
  Routine roll(BlastData, Callback<void()> onFinished);

  Ref<BD2Plus_Coordinates> m_Coordinates;
  Ref<BD2Plus_SoundManager> m_Sound;
  Ref<Object> m_fish;
  int32_t m_level = 0;
};

}  // namespace Brindor4::UI
