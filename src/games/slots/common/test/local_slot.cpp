#include "games/slots/common/test/local_slot.h"

#include "app/top/top_view_model.h"
#include "engine/scene/scene.h"
#include "framework/game/cheat/cheat_keys.h"
#include "framework/game/core/cmd_sender.h"
#include "games/slots/common/reels/symbol_ctrl.h"

LocalSlot::LocalSlot(std::string_view folder) : d(folder), round(*scene::one<SlotRound>()), reels(*round.WheelMgr) {
  d.run(2);
}

void LocalSlot::reach(SlotRound::Step step) {
  d.until([this, step] { return round.step() == step; }, 60);
}

void LocalSlot::spin(int32_t cheatKey) {
  round.object().first<CheatKeys>()->chosen(cheatKey);
  d.step(2);
  const std::string button = scene::find("SlotBar/SpinBtn") ? "SlotBar/SpinBtn" : "MainGroup/Spin";
  d.until([&] { return d.canTap(button); }, 1);
  d.tap(button);
  reach(SlotRound::WAIT_SPIN_ACK);
}

void LocalSlot::playOut() {
  for (int halves = 0; halves < 1200 && round.step() != SlotRound::WAIT_SPIN_CLICK; ++halves) {
    for (const char* button : {"SlotBar/StartBtn", "SlotBar/TakeBtn", "MainGroup/Start", "MainGroup/Take"})
      if (d.canTap(button)) d.tap(button);
    d.run(0.5);
  }
  reach(SlotRound::WAIT_SPIN_CLICK);
}

void LocalSlot::replace(uint8_t type, Callback<GameLink::Command()> make) {
  LocalServer& server = *round.Link->localServer();
  server.replied = [&server, type, make](GameLink::Command& reply) {
    const bool isIt = reply.type() == type;
    pX_cmdSender::Instance().SendToClientCommand(isIt ? make() : reply);
    if (isIt) server.replied = {};
  };
}

void LocalSlot::receive(GameLink::Command command) {
  command.ResetContentPosition();
  round.Link->receive(command);
  d.run(0.5);
}

bool LocalSlot::asks(CommandType request) {
  return d.until([&] { return round.Link->lastRequest() == request && round.Link->isWaiting(); }, 60);
}

double LocalSlot::secondsToStopOn(const slot::Face& face) {
  reels.Clear(), reels.Spin(), reels.Stop(face);
  const double from = Clock::now();
  d.until([this] { return reels.isSpinFinish(); }, 30);
  return Clock::now() - from;
}

bool LocalSlot::shows(const slot::Face& face) const {
  for (size_t entry = 0; entry < face.size(); ++entry)
    if (reels.cell(int(entry)).image().picture != reels.picture(face[entry])) return false;
  return true;
}

bool LocalSlot::tells(std::string_view message) { return TopViewModel::Instance().IsShowMessageUI(message); }
