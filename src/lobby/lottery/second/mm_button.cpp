/*
 * Drives the second lottery's button and the bar on it. Events from the service and a check on
 * each frame decide whether the button is shown. In the lobby the day's bonus goes through a
 * pop-up, and closing that starts the battery; in a game the frame check starts the battery
 * directly. The button reads the gate from MMLottery_Data, so the service must store a new one
 * before it calls. The word image doubles as the flag that the free part has been presented.
 */
#include "lobby/lottery/second/mm_button.h"

#include "app/main/game_app.h"
#include "app/sound/sound_manager.h"
#include "entry/usage.h"
#include "lobby/bars/lobby_event_manager.h"
#include "lobby/icons/window_turn.h"
#include "lobby/lottery/first/th_data.h"
#include "lobby/lottery/second/mm_control.h"
#include "lobby/lottery/second/mm_panel.h"
#include "lobby/pages/page_parts.h"
#include "session/network/client_network.h"

REGISTER_COMPONENT(MMLottery_InGameControl)
REGISTER_COMPONENT(MMLottery_Buffer_Controler)

static void playOnce(Ref<Sound> clip) { plexaslib::SoundManager::Instance().PlaySoundByOrder(clip); }

void MMLottery_InGameControl::onCreate() {
  MMLottery_Control& control = MMLottery_Control::Instance();
  control.m_cbLotteryOpenBtn.add({this, &MMLottery_InGameControl::OpenLottteryBtn});
  control.m_cbLotteryDailyComfirm.add({this, &MMLottery_InGameControl::LotteryDaily});
  Button& button = *m_Lottery_InGameObj->get<Button>();
  button.down.add({this, [this] { m_Lottery_InGameObj->setScale({0.8f, 0.8f, 0.8f}); }});
  button.up.add({this, [this] { m_Lottery_InGameObj->setScale(kUnfolded); }});
}

void MMLottery_InGameControl::onDestroy() {
  // The pop-up is made on first need, so there may be none to destroy.
  if (m_FreePopUp_obj) m_FreePopUp_obj->destroy();
}

void MMLottery_InGameControl::OnClick() {
  if (GameApp::isInGame()) return;
  lobbyUsage(kLotteryOpened, "", ClientNetwork::Instance().m_iJoinedGameID);
  playOnce(Lottery_open_audio);
  scene::one<MMLottery_InGameUIChange>()->OpenLotteryUI();
}

void MMLottery_InGameControl::SetTicketBGActive(bool active) {
  for (const Ref<Object>& part : {m_Ticket_bg_active, m_BufferBar, m_FakeBgEffect_img}) part->setActive(active);
  m_Ticket_bg_unactive->setActive(!active);
}

// Settles the button anew on each frame. It is hidden while a game loads; with a draw it comes
// back when a game is ready or once the lobby's pages have been closed. Otherwise it keeps the
// state it had.
void MMLottery_InGameControl::onUpdate() {
  const MMLottery_Data& data = MMLottery_Data::Instance();
  SetTicketBGActive(data.isEarning());
  if (GameApp::isGameLoading())
    m_Lottery_InGameObj->setActive(false);
  else if (data.hasDraw() && (m_isOffered || GameApp::isGameReady()))
    m_Lottery_InGameObj->setActive(true);
  // A game shows no pop-up, so the battery starts by itself. The word image, which charge() turns
  // on, keeps later frames from starting it again.
  if (GameApp::isGameReady() && data.hasFreeBuffer() && !m_FreeBufferWord_img->activeSelf()) DailyFreeBuffer();
  if (data.isEarning()) return;
  // This also undoes the 0.8 of a press that is still held.
  m_Lottery_InGameObj->setScale(kUnfolded);
  showFreeBuffer(false);
}

void MMLottery_InGameControl::OpenLottteryBtn() {
  // Set even without a draw, so that onUpdate() shows the button when one comes later.
  m_isOffered = true;
  if (!MMLottery_Data::Instance().hasDraw()) return;
  // The button must be on before LotteryDaily(), as offerFreeBuffer() gives up while it is hidden.
  m_Lottery_InGameObj->setActive(true);
  LotteryDaily();
}

// Two events lead here, the closed pages and a buffer answer with a lowered gate, so a waiting
// offer or an open pop-up is left as it is.
void MMLottery_InGameControl::LotteryDaily() {
  const bool isOffered = m_offering.running() || (m_FreePopUp_obj && m_FreePopUp_obj->activeSelf());
  if (!isOffered) m_offering = start(offerFreeBuffer());
}

Routine MMLottery_InGameControl::offerFreeBuffer() {
  const MMLottery_Data& data = MMLottery_Data::Instance();
  // The conditions are checked again on each frame, because the bonus may end or the button go
  // before the turn comes. The turn itself ends with the loop.
  for (const WindowTurn turn(WindowTurn::LotteryBonus);; co_await frame()) {
    if (!data.hasFreeBuffer() || !m_Lottery_InGameObj->activeSelf() || m_FreeBufferWord_img->activeSelf()) co_return;
    if (turn.hasCome()) break;
  }
  // Made once and then reused, so the click handler is added once, too.
  if (!m_FreePopUp_obj) {
    m_FreePopUp_obj = addRow(*m_FreePopUpTemplate, object());
    LobbyEventManager::Instance().InitNewEventWindow(m_FreePopUp_obj);
    m_FreePopUp_obj->first<Button>()->click.add({this, &MMLottery_InGameControl::CloseFreePopUp});
  }
  m_FreePopUp_obj->setActive(true);
  // The gate counts in ten-thousandths: 5000 reads "50". The integer division drops any fraction.
  m_FreePopUp_obj->first<Label>()->text = std::to_string(data.m_iBufferGate / 100);
}

void MMLottery_InGameControl::CloseFreePopUp() {
  m_FreePopUp_obj->setActive(false);
  DailyFreeBuffer();
}

// Puts back what an earlier charge() has left: the turned battery, the raised word and the filled
// bar. The old run and the battery's tweens are stopped first, or they would go on moving the same
// objects.
void MMLottery_InGameControl::DailyFreeBuffer() {
  m_charging.stop();
  tween::killOn(m_FreeBufferEnergy_img);
  m_FreeBufferEnergy_img->setAngles({});
  m_FreeBufferWord_img->setPos({23.5f, -95});
  m_FreeBuffer_img->fill = 0;
  m_charging = start(charge());
}

void MMLottery_InGameControl::showFreeBuffer(bool is) {
  m_FreeBufferWord_img->setActive(is);
  m_FreeBuffer_img->object().setActive(is);
  m_FreeMiddle_img->object().setActive(is);
}

// The battery rises for 0.5 s, pauses 0.5 s, tips for 0.5 s and drops in 0.2 s, each step awaited.
// The last three tweens are not awaited: they run side by side and outlast the routine.
Routine MMLottery_InGameControl::charge() {
  constexpr float kBarWidth = 110;
  const Ref<Object> battery = m_FreeBufferEnergy_img, bar = m_FreeBuffer_img->object();
  battery->setActive(true);
  // The free part is what the gate lacks to a whole ticket: with a gate at half of kWholeTicket
  // the bar is 110 * (1 - 0.5) = 55 wide.
  bar->setSize({kBarWidth * (1 - float(MMLottery_Data::Instance().m_iBufferGate) / kWholeTicket), bar->size().y});
  showFreeBuffer(true);
  playOnce(Lottery_Battery_in_audio);
  co_await tween::move(battery, {0, 30}, 0.5f).only('y');
  playOnce(Lottery_Battery_work_audio);
  co_await tween::turn(battery, {0, 0, 25}, 0.5f).delay(0.5f);
  co_await tween::move(battery, {0, -125}, 0.2f).only('y');
  battery->setActive(false);
  playOnce(Lottery_Energy_add_audio);
  tween::move(m_FreeBufferWord_img, {0, -70}, 0.5f).only('y');
  tween::fill(m_FreeBuffer_img, 1, 1);
  tween::fade(m_FreeMiddle_img, 1, 0.5f);
}

void MMLottery_Buffer_Controler::onCreate() {
  MMLottery_Control& control = MMLottery_Control::Instance();
  control.m_cbLotteryBufferAck.add({this, &MMLottery_Buffer_Controler::UpdateBuffer});
  control.m_cbLotteryGetTicketAck.add({this, &MMLottery_Buffer_Controler::GetTicket});
}

void MMLottery_Buffer_Controler::UpdateBuffer(int32_t buffer, int32_t gate) {
  // The gate is set before the bar moves, because fullRun() works from it.
  m_BufferGatePer10000 = gate;
  m_buffer = share(buffer);
  m_HasInit ? AddBuffer(false) : SetBuffer();
}

void MMLottery_Buffer_Controler::onTicket() {
  THLottery_Data::Instance().SetIconShown(true);  // the lotteries share that mark
  m_FreeBufferWord_img->setActive(false);
  m_FreeMiddleImage->setActive(false);
}
