/*
 * Runs the seats at the betting table: who sits where, which icon is shown, and whose chips are
 * thrown. Each report of the others' bets is compared with the last one, and the raises are queued
 * per machine. One coroutine, _playScript, then updates icons, removes those who left, finds seats
 * and starts the throws, which run beside it. m_seats points into m_machines, or to m_mine for the
 * player's own seat, so a seat must be emptied before its machine is erased. Init needs the join
 * answer to be there already.
 */
#include "games/arcade/common/caldrith_machine/seats/machine_ctl.h"

#include "games/arcade/common/caldrith_machine/data/game_audio.h"
#include "games/arcade/common/caldrith_machine/data/game_data.h"
#include "games/arcade/common/caldrith_machine/data/motion.h"

REGISTER_COMPONENT(caldrith_machine::MachineCtl)

namespace caldrith_machine {
namespace {

constexpr int32_t kSeatSlideTime = 200;

// Negative in slots where the bet was lowered.
Bets raisedBy(const Bets& now, const Bets& before) {
  Bets difference;
  std::ranges::transform(now, before, difference.begin(), std::minus());
  return difference;
}

}  // namespace

void MachineCtl::Init(Callback<Vec3(int slot)> destOf) {
  m_table = std::make_shared<ShootChipCtl::Table>(std::move(destOf));
  for (const auto& shooter : m_shootChipCtl) shooter->Init(m_table);
  m_mine = {.id = m_data->cmdJoinRoomAck->m_iMachineID, .iconId = m_data->playerIconId};
  m_seats[MY_SEAT_INDEX] = &m_mine;
  m_seatIconCtl[MY_SEAT_INDEX]->m_clickBtn->click.set({this, &MachineCtl::_ChangeMyIcon});
  showSeats();
}

// Also puts the containers back in place, which undoes a slide by _arrange_seat or one cut short
// by a new turn.
void MachineCtl::showSeats() {
  for (int seat = 0; seat < PEOPLE_MAX; ++seat) {
    m_seatIconCtl[seat]->m_container->setPos({});
    m_seatIconCtl[seat]->Show(m_seats[seat] ? std::optional(m_seats[seat]->iconId) : std::nullopt);
  }
}

void MachineCtl::NewTurnReset() {
  m_table->globalDepth = 0;
  m_mine.bets = {};
  for (MachineItem& machine : m_machines) {
    // The running throw holds a pointer to this item, so it is removed before the item is reset.
    kit::PSJob::RemoveJob(machine.shooting);
    // Assigned in place, so the pointers in m_seats stay valid and everyone keeps a seat. Bets,
    // queue, idle time and the leaving mark start afresh.
    machine = {.id = machine.id, .iconId = machine.iconId, .reportedIconId = machine.reportedIconId};
  }
  m_playScriptJob = {};
  showSeats();
}

void MachineCtl::ForceStopPlayScript() {
  // A throw already under way finishes; _playShoot then finds its queue empty and ends.
  for (MachineItem& machine : m_machines) machine.shootScripts.clear();
}

void MachineCtl::onUpdate() {
  // Idle time grows only for those seated, and a waiting throw sets it back to 0. seatForNewcomer
  // uses it to choose whose seat to give away.
  for (MachineItem* machine : m_seats)
    if (machine) machine->idleTime = machine->shootScripts.empty() ? machine->idleTime + Clock::dt() : 0;
  m_playScriptJob.MoveNext();
}

// --- the player

void MachineCtl::UpdateMyMachineData(const Bets& bet) {
  // Only a lowered bet changes the total at once: from 30 to 10 takes off 20, while from 10 to 30
  // adds nothing here, because raises count when their chips land.
  for (int slot = 0; slot < BET_MAX_LEN; ++slot)
    m_data->otherViewBet[slot] += std::min<int64_t>(0, bet[slot] - m_mine.bets[slot]);
  m_mine.bets = bet;
}

kit::PSJob MachineCtl::shootMyMachineData(const Bets& bet, bool beSingleBet) {
  if (bet == m_mine.bets) return {};
  // Has to be worked out before UpdateMyMachineData overwrites the old bets. Lowered slots are
  // then cut to 0, as no chips fly for them.
  Bets added = raisedBy(bet, m_mine.bets);
  for (int64_t& amount : added) amount = std::max<int64_t>(0, amount);
  UpdateMyMachineData(bet);
  GameAudio::Play(beSingleBet ? "Chips_Move_single" : "Chips_Move");
  return beside(this, m_shootChipCtl[MY_SEAT_INDEX]->Shoot(TransValueToChips(added)));
}

void MachineCtl::_ChangeMyIcon() {
  // Steps through the icons from PLAYER_RANDOM_FIRST to PLAYER_PEOPLE_LEN - 1 and wraps around. An
  // icon below that range counts as its first, so the next click gives the second.
  const int from = std::max(0, m_mine.iconId - PLAYER_RANDOM_FIRST);
  const int to = (from + 1) % (PLAYER_PEOPLE_LEN - PLAYER_RANDOM_FIRST);
  log::write(log::Debug, text::format("changeMyIcon: from:{0} to:{1}", {from, to}));
  m_data->playerIconId = m_mine.iconId = PLAYER_RANDOM_FIRST + to;
  m_data->beTrigerNotifyChangePlayerIcon = true;
  m_seatIconCtl[MY_SEAT_INDEX]->Show(m_mine.iconId);
  GameAudio::Play("Select");
  m_tip->Reset();
}

// --- the others

void MachineCtl::UpdateMachineData(const std::vector<Str_PlayerBetInfo>& info) {
  for (const Str_PlayerBetInfo& player : info) {
    // The player's own chips are thrown by shootMyMachineData; taking them from the report as well
    // would throw them twice.
    if (player.m_iMachineID == m_mine.id) continue;
    auto machine = std::ranges::find(m_machines, player.m_iMachineID, &MachineItem::id);
    if (machine == m_machines.end())
      machine = m_machines.insert(machine, {.id = player.m_iMachineID, .iconId = int(player.m_iProfilePicture)});
    machine->reportedIconId = int(player.m_iProfilePicture);
    // The new bets are stored at once while the chips still wait in the queue: from 20 to 50 in a
    // slot queues 30. The next report is thus compared with this one, not with what has landed.
    if (const Bets bets = betsOf(player.m_vecBetAmount); bets != machine->bets)
      machine->shootScripts.push_back(TransValueToChips(raisedBy(bets, std::exchange(machine->bets, bets))));
  }
  // The mark stays until _checkLeave removes the machine or a new turn clears it.
  for (MachineItem& machine : m_machines)
    machine.beLeave |= std::ranges::count(info, machine.id, &Str_PlayerBetInfo::m_iMachineID) == 0;
  m_beCheckDue = true;
  if (!m_playScriptJob.running()) m_playScriptJob = kit::PSJob(_playScript());
}

Routine MachineCtl::_playScript() {
  for (;; co_await frame()) {
    // The flag is cleared before the checks, so a report that arrives during their animations sets
    // it again and gets a pass of its own.
    if (std::exchange(m_beCheckDue, false)) {
      co_await _checkUpdateSeatIcon();
      co_await _checkLeave();
    }
    // Chosen after _checkLeave, which may erase machines. Nothing else erases them, so the pointer
    // outlasts the waits below.
    MachineItem* machine = nextToServe();
    if (!machine && !m_beCheckDue) co_return;
    if (!machine) continue;
    std::optional<int> seat = seatOf(machine);
    if (!seat && (seat = seatForNewcomer())) {
      UpBetPlayerItemCtl& icon = *m_seatIconCtl[*seat];
      // The seat is taken before the animation starts. A machine that is displaced stays in the
      // list and can claim a seat again when it has chips to throw.
      co_await (std::exchange(m_seats[*seat], machine) ? icon.Switch(machine->iconId) : icon.Fadein(machine->iconId));
    }
    // Without a seat, because all the others are busy throwing, the machine is tried again in the
    // next frame.
    if (!seat || machine->shootScripts.empty()) continue;
    machine->shooting = beside(this, _playShoot(*seat, machine));
    if (const int32_t pause = _getNextShootDelayTime()) co_await kit::waitTime(pause);
  }
}

// Who only stands gets a free seat, but nobody else's: two of them would take turns on it for ever.
MachineItem* MachineCtl::nextToServe() {
  // A machine in the middle of throwing is skipped: its _playShoot picks up newly queued scripts
  // by itself.
  for (MachineItem& machine : m_machines)
    if (!machine.shooting.running() && !machine.shootScripts.empty()) return &machine;
  for (MachineItem& machine : m_machines)
    if (!seatOf(&machine) && seatOf(nullptr)) return &machine;
  return nullptr;
}

// With nullptr it finds the first empty seat.
std::optional<int> MachineCtl::seatOf(const MachineItem* machine) const {
  const auto seat = std::ranges::find(m_seats, machine);
  return seat == m_seats.end() ? std::nullopt : std::optional(int(seat - m_seats.begin()));
}

std::optional<int> MachineCtl::seatForNewcomer() const {
  std::optional<int> best = seatOf(nullptr);
  if (best) return best;
  // The smallest bets lose the seat, and among equals the longest idle: with 100 each and idle
  // times 5 and 9, (100, -9) is less than (100, -5). No seat is empty at this point, so the
  // pointers can be followed.
  const auto claim = [this](int seat) { return std::pair(sumOf(m_seats[seat]->bets), -m_seats[seat]->idleTime); };
  for (int seat = MY_SEAT_INDEX + 1; seat < PEOPLE_MAX; ++seat)
    if (!m_seats[seat]->shooting.running() && (!best || claim(seat) < claim(*best))) best = seat;
  return best;
}

int32_t MachineCtl::_getNextShootDelayTime() const {
  if (!m_data->edition->throwsPause || m_data->gameBettingCountDown < 5) return 0;
  // The longer the queue over all machines, the shorter the pause: 8 waiting scripts give 10 to
  // 50, more than 10 give none.
  size_t queued = 0;
  for (const MachineItem& machine : m_machines) queued += machine.shootScripts.size();
  return queued < 7 ? Random::global().range(200, 300) : queued <= 10 ? Random::global().range(10, 50) : 0;
}

Routine MachineCtl::_playShoot(int seat, MachineItem* machine) {
  while (!machine->shootScripts.empty()) {
    // Copied and taken off before the wait, since ForceStopPlayScript may clear the queue
    // meanwhile.
    const PlayScript script = machine->shootScripts.front();
    machine->shootScripts.pop_front();
    GameAudio::Play("Chips_Move");
    co_await m_shootChipCtl[seat]->Shoot(script);
  }
}

Routine MachineCtl::_checkUpdateSeatIcon() {
  std::vector<kit::PSJob> changes;
  int changed = 0;
  for (MachineItem& machine : m_machines) {
    // Takes over the reported icon and compares the old one in a single step. A machine without a
    // seat changes its number but has nothing to animate.
    if (std::exchange(machine.iconId, machine.reportedIconId) == machine.reportedIconId) continue;
    ++changed;
    if (const auto seat = seatOf(&machine))
      changes.push_back(beside(this, m_seatIconCtl[*seat]->PlayChangeIcon(machine.iconId)));
  }
  if (changed) log::write(log::Debug, text::format("[TEST ICON] do change icon! len:{0}", {changed}));
  return ended(std::move(changes));
}

Routine MachineCtl::_checkLeave() {
  std::vector<kit::PSJob> fades;
  m_machines.remove_if([&](const MachineItem& machine) {
    // One that is still throwing is kept for a later check, because its job uses the item.
    if (!machine.beLeave || machine.shooting.running()) return false;
    if (const auto seat = seatOf(&machine)) {
      fades.push_back(beside(this, m_seatIconCtl[*seat]->Fadeout()));
      m_seats[*seat] = nullptr;
    }
    // Only what has landed is in the totals.
    for (int slot = 0; slot < BET_MAX_LEN; ++slot) {
      // With bets of 50 and a script of 30 still waiting, 20 have landed and come off the total,
      // which is kept from going below 0.
      int64_t landed = machine.bets[slot];
      for (const PlayScript& script : machine.shootScripts)
        landed -= std::reduce(script[slot].begin(), script[slot].end());
      m_data->otherViewBet[slot] = std::max<int64_t>(0, m_data->otherViewBet[slot] - landed);
    }
    return true;
  });
  if (fades.empty()) co_return;
  co_await ended(std::move(fades));
  co_await _arrange_seat();
}

// Closes the gaps and keeps the order: with seats 0 and 2 taken, the one at 2 slides to 1. Only
// the container inside the icon moves, so once the slide is over showSeats must reset it and draw
// each icon at its new seat.
Routine MachineCtl::_arrange_seat() {
  auto line = std::make_unique<kit::TweenLine>();
  for (int seat = 0, to = 0; seat < PEOPLE_MAX; ++seat) {
    if (!m_seats[seat]) continue;
    const float way = m_seatIconCtl[to]->object().pos().x - m_seatIconCtl[seat]->object().pos().x;
    line->PushTween(0, m_seatIconCtl[seat]->m_container, "x", 0, way, 0, kSeatSlideTime);
    std::swap(m_seats[to++], m_seats[seat]);
  }
  co_await stepped(std::move(line));
  showSeats();
}

}  // namespace caldrith_machine
