#pragma once

#include <list>

#include "framework/kit/runtime/job.h"
#include "games/arcade/common/caldrith_machine/rules/records.h"
#include "games/arcade/common/caldrith_machine/seats/player_item_ctl.h"
#include "games/arcade/common/caldrith_machine/seats/shoot_chip_ctl.h"

namespace caldrith_machine {

// One player of the room, seated or standing.
struct MachineItem {
  uint32_t id = 0;
  int iconId = 0, reportedIconId = 0;
  float idleTime = 0;
  Bets bets{};
  std::deque<PlayScript> shootScripts;
  kit::PSJob shooting;
  bool beLeave = false;
};

// The eight seats; the first is the player's. Whatever the others add to their bets is thrown from their seats, one
// player after the other. Who has chips to throw and finds no seat takes that of the one who bets least.
class MachineCtl : public Component {
 public:
  void Init(Callback<Vec3(int slot)> destOf);
  void NewTurnReset();
  void UpdateMachineData(const std::vector<Str_PlayerBetInfo>&);
  void UpdateMyMachineData(const Bets&);                         // nothing flies
  kit::PSJob shootMyMachineData(const Bets&, bool beSingleBet);  // until the added chips have landed
  void ForceStopPlayScript();

  FIELDS(m_data, m_tip, sized(m_seatIconCtl, 8), sized(m_shootChipCtl, 8))

 protected:
  void onUpdate() override;

 private:
  static constexpr int MY_SEAT_INDEX = 0;
  void _ChangeMyIcon();
  Routine _playScript();
  Routine _playShoot(int seat, MachineItem*);
  Routine _checkUpdateSeatIcon();
  Routine _checkLeave();
  Routine _arrange_seat();
  MachineItem* nextToServe();
  std::optional<int> seatOf(const MachineItem*) const;
  std::optional<int> seatForNewcomer() const;
  int32_t _getNextShootDelayTime() const;
  void showSeats();

  Ref<GameData> m_data;
  Ref<SelectPlayerIconTip> m_tip;
  std::vector<Ref<UpBetPlayerItemCtl>> m_seatIconCtl;
  std::vector<Ref<ShootChipCtl>> m_shootChipCtl;
  std::shared_ptr<ShootChipCtl::Table> m_table;
  MachineItem m_mine;
  std::list<MachineItem> m_machines;  // the others, as they came
  std::array<MachineItem*, PEOPLE_MAX> m_seats{};
  kit::PSJob m_playScriptJob;
  bool m_beCheckDue = false;
};

}  // namespace caldrith_machine
