#pragma once

#include <set>

#include "games/arcade/hollisk/race/horse_ctrl.h"

class GameSoundMgr;

namespace hollisk {

class GameClient;
class RainCtrl;

// Directs a race whose result is known: it looks like any race, and the drawn two come first and second.
class HorseManager : public Component {
 public:
  Ref<GameClient> client;
  Ref<GameSoundMgr> sounds;
  Ref<RainCtrl> rain;
  std::vector<Ref<HorseCtrl>> m_HorseCtrlAry;  // by number
  Ref<HorseCtrl> m_FreeHorse;
  Ref<Object> m_CameraObj;
  std::vector<Ref<Object>> m_StarterReadyObj, m_StarterGoObj;  // the gate, shut and open
  std::vector<Ref<Picture>> m_HorseNumSpriteAry;
  Vec2 m_FreeHorseStart;

  Event<int32_t /*times*/> jackpotComes;
  Event<int32_t /*number*/> freeHorseComes, horseFalls;
  Event<> finished;

  void InitAndStart();
  void DoFastMode();                                // the finish at once
  void stop();                                      // whatever runs
  std::array<int32_t, 2> GetFirstTwoHorse() const;  // numbers
  bool hasStarted() const;
  void ForceResetHorseFinalPos();

  // For the horses.
  int32_t form(size_t place) const;  // the number of the horse that is so good
  bool isBehindBetterGroup(const HorseCtrl&) const;
  void closeUpGroupOf(const HorseCtrl&);
  FIELDS(client, sounds, rain, sized(m_HorseCtrlAry, 6), m_FreeHorse, m_CameraObj, sized(m_StarterReadyObj, 6),
         sized(m_StarterGoObj, 6), sized(m_HorseNumSpriteAry, 6), m_FreeHorseStart)

 protected:
  void onStart() override;
  void onFixed() override;
  void onLate() override;

 private:
  Runners runners() const;
  HorseCtrl& leader() const { return *m_HorseCtrlAry[size_t(leaderOf(runners()))]; }
  HorseCtrl& horse(int32_t number) const { return *m_HorseCtrlAry.at(size_t(number - 1)); }
  std::array<int32_t, kHorses> finishOrder() const;  // the drawn two, then the others
  void SwitchStarterObj(bool isOpen);
  Routine ReadyAndStartHandle();
  Routine FastModeHandle();
  void onPassed(HorseCtrl&, State);
  void joinGroups(const HorseCtrl& first);
  void giveLanes();
  void enterSprint(HorseCtrl&);
  void FreeHorseStartRun(bool isFast);
  void finish();

  Routine film();
  void follow(Ref<HorseCtrl>);

  std::set<State> m_passed;  // by the first horse
  Ref<HorseCtrl> m_FinalSprintFirstHorse, m_followed;
  Vec2 m_cameraOffset;
  bool m_bFirstFalling = true, m_bFreeHorseRun = false;
  Run m_film;
};

}  // namespace hollisk
