/*
 * Runs the second lottery's window: the tickets of the main and the last draw, the winners, the
 * rules and the taking of prizes. An active Lottery_camera means that the window is open. Opening
 * it starts load(), which fills both halves and arms their countdowns through showHeader().
 * onUpdate() counts on even while the window is closed, and a countdown that runs out asks for the
 * draws anew and closes the window. For prizes, ask() queues a ticket and notes its amount, and
 * onPrize() adds up what is paid and shows the sum after the last answer.
 */
#include "lobby/lottery/second/mm_panel.h"

#include <algorithm>

#include "app/config/game_config.h"
#include "app/text/localization_system.h"
#include "lobby/lottery/second/mm_control.h"

REGISTER_COMPONENT(MMLottery_InGameUIChange)

namespace {

using MMInfo = MMLottery_LotteryInfo;
constexpr const char* kDayForm = "{0}/{1}/{2}";

// Shows a time 90 minutes earlier than the service gives it: 12:00:00 reads 10:30:00. This is for
// the text alone; countdowns use the unshifted times.
std::string shownTime(const std::string& serviceTime) {
  constexpr int64_t kBehindService = -90 * 60;
  return serviceTimeText(serviceTime, "{0}/{1}/{2} {3:00}:{4:00}:{5:00}", kBehindService);
}

// Picks the time at which the given state ends. Announced and Earning are tested by name first,
// because the comparison with Taking would catch them as well.
const std::string& endOfPhase(const MMLottery_LotteryDrawSetting& draw, int32_t state) {
  return state == MMInfo::Announced ? draw.m_sPromotionBeginTime
         : state == MMInfo::Earning ? draw.m_sPromotionEndTime
         : state < MMInfo::Taking   ? draw.m_sGetPrizeBeginTime
                                    : draw.m_sGetPrizeEndTime;
}

}  // namespace

void MMLottery_InGameUIChange::OpenLotteryUI() {
  const MMLottery_Data& data = MMLottery_Data::Instance();
  // Disarms what an earlier opening has left; showHeader() arms the countdowns again once the
  // tickets have been asked for.
  m_countdowns = {};
  fetchDraws(MMLottery_Control::Instance());
  MMLottery_Control::Instance().SendLotteryServerTimeReq();
  AudioMgr->Play(LotteryAudioMgr::openUI);
  Lottery_camera->setActive(true);
  // The buttons that switch between the halves make sense just when both draws exist.
  m_PageObject->setActive(data.info(true) && data.info(false));
  // Without any draw the main half is shown.
  showHalf(data.info(true) || !data.info(false));
  showFirstPrize();
  m_HistoryPage->setActive(false);
  m_TicketPage->setActive(true);
  m_loads.push_back(start(load()));
}

void MMLottery_InGameUIChange::CloseLotteryUI() {
  // Expired countdowns, vanished draws and a silent service all call this without a look at the
  // window, so a second call must do nothing.
  if (!Lottery_camera->activeSelf()) return;
  LotteryAudioMgr::click();
  stopFetchingDraws();
  // The runs are stopped before the texts are emptied, or a late answer could fill the closed
  // window.
  for (Run& load : std::exchange(m_loads, {})) load.stop();
  for (const auto& labels :
       {{m_MainDrawNo, m_LastDrawNo, m_HistoryDrawText}, m_PrizeNumber, m_HistoryPrizeNumber, m_LastDrawPrizeInfo})
    for (const Ref<Label>& label : labels) label->text = "";
  for (const bool isMain : {true, false}) half(isMain).clear();
  Lottery_camera->setActive(false);
}

// --- what it fetches

void MMLottery_InGameUIChange::onLateDraws() {
  // Fills in what OpenLotteryUI() and loadTickets() had to skip for lack of settings.
  showFirstPrize();
  for (const bool isMain : {true, false}) showHeader(isMain);
}

// The player is told of a silence once. What is missing still comes when the line is back.
Routine MMLottery_InGameUIChange::load() {
  // Works in rounds. Each asks for both ticket lists and, once the last draw has reached Taking,
  // for the winners; a failure in one of them brings another full round after kLotteryPause.
  const MMLottery_Data& data = MMLottery_Data::Instance();
  for (bool isTold = false;; co_await seconds(kLotteryPause)) {
    m_Loading->setActive(true);
    m_hasLoadFailed = false;
    const Run last = start(loadTickets(false)), main = start(loadTickets(true));
    const Run winners =
        data.state(false) >= MMInfo::Taking ? start(Get_History_Info_API(data.info(false)->m_iDrawNumber)) : Run();
    // The parts are runs of their own, so they must be listed, too, for CloseLotteryUI() to stop
    // them.
    m_loads.insert(m_loads.end(), {last, main, winners});
    while (last.running() || main.running()) co_await frame();
    // The loading sign waits for the tickets alone, as the winners are on another page.
    m_Loading->setActive(false);
    while (winners.running()) co_await frame();
    if (!m_hasLoadFailed) co_return;
    if (!std::exchange(isTold, true)) giveUp();
  }
}

Routine MMLottery_InGameUIChange::loadTickets(bool isMain) {
  const MMInfo* draw = MMLottery_Data::Instance().info(isMain);
  if (!draw) {
    // Having no draw is not a failure and so causes no further round.
    half(isMain).showNone();
    co_return;
  }
  half(isMain).takes = {this, &MMLottery_InGameUIChange::OnClickSingleGetPrizeBtn};
  bool succeeded = false;
  co_await half(isMain).Get_Ticket_Info_API(draw->m_iDrawNumber, &succeeded);
  // With |= a success here does not wipe out the failure of another run in the same round.
  m_hasLoadFailed |= !succeeded;
  // Done after a failure, too, so that the countdown runs while the tickets are missing.
  showHeader(isMain);
}

Routine MMLottery_InGameUIChange::Get_History_Info_API(int32_t DrawNumber) {
  const FormFields form{{"DrawNumber", std::to_string(DrawNumber)}, {"Type", "0"}};
  bool succeeded = false;
  co_await askLotteryApi({plexaslib::GameConfig_PX::GetAPIUrl() + "lottery/mm/drawresultinfo",
                          form,
                          "History Info",
                          {this, &MMLottery_InGameUIChange::Record_HistoryProcessjson}},
                         &succeeded);
  m_hasLoadFailed |= !succeeded;
}

void MMLottery_InGameUIChange::Record_HistoryProcessjson(const Json& reply) {
  // The index runs on through both loops: labels 0 to 3 take the names, 4 and 5 the counts. at()
  // throws if there are fewer labels.
  size_t i = 0;
  for (const char* key :
       {"FirstPrizeUserName", "SecondPrizeUserName", "ThirdPrizeUserName_01", "ThirdPrizeUserName_02"}) {
    const std::string name = reply["Data"][key].text();
    Label& winner = *m_LastDrawPrizeInfo.at(i++);
    winner.text = maskedWinner(name);
    winner.align = name.empty() ? Label::Center : Label::Left;
  }
  for (const char* key : {"ForthPrizeCount", "FifthPrizeCount"})
    m_LastDrawPrizeInfo.at(i++)->text = reply["Data"][key].text();
}

// --- what it shows

void MMLottery_InGameUIChange::showHalf(bool isMain) {
  m_MainDrawPage->object().setActive(isMain);
  m_LastDrawPage->object().setActive(!isMain);
  m_PointLight_1->setActive(!isMain);
  m_PointLight_2->setActive(isMain);
}

void MMLottery_InGameUIChange::showFirstPrize() {
  const MMLottery_LotteryDrawSetting* draw = MMLottery_Data::Instance().setting(true);
  if (!draw || draw->m_lPrizeNumberAndPrizeScore.empty()) return;
  const int64_t prize = draw->m_lPrizeNumberAndPrizeScore[0];
  // Starting from the prize itself stands for no raise. With a base of 500000, a prize of 525000
  // shows the raise board with 25000.
  int64_t base = prize;
  text::parse(MMLottery_Data::s1StPrize, base);
  m_1stPrizeBoard->setActive(prize <= base);
  m_1stRaisePrizeBoard->setActive(prize > base);
  m_1stPrizeText->text = std::to_string(prize);
  m_1stPrize_Normal->text = MMLottery_Data::s1StPrize;
  m_1stPrize_Raise->text = std::to_string(prize - base);
}

void MMLottery_InGameUIChange::showHeader(bool isMain) {
  const MMLottery_Data& data = MMLottery_Data::Instance();
  const MMInfo* draw = data.info(isMain);
  const MMLottery_LotteryDrawSetting* setting = data.setting(isMain);
  // Infos and settings come in separate replies, and the header needs both. onLateDraws() tries
  // again.
  if (!draw || !setting) return;
  const double left = data.remainingTo(endOfPhase(*setting, draw->m_iState));
  // An end that has passed is not armed, as it would close the window at once. The last draw is
  // counted from Waiting on.
  m_countdowns[isMain] = {left > 0 && (isMain || draw->m_iState >= MMInfo::Waiting), left, draw->m_iState,
                          draw->m_iDrawNumber};
  const std::string day = drawText(draw->m_iDrawNumber, kDayForm);
  if (isMain) {
    m_MainDrawNo->text = day;
    m_WillStart_Top->setActive(draw->m_iState == MMInfo::Announced);
    m_CountDown_Top->setActive(draw->m_iState == MMInfo::Earning);
    return;
  }
  m_LastDrawNo->text = m_HistoryDrawText->text = day;
  m_HistoryNo->text = text::format(LocalizationSystem::GetLocalizedValue("id_lottery_period"),
                                   {serviceTimeText(setting->m_sPromotionBeginTime, kDayForm),
                                    serviceTimeText(setting->m_sPromotionEndTime, kDayForm)});
  const std::vector<int32_t>& numbers = draw->m_lPrizeNumber;
  // The numbers appear from Taking on, if there is one for each label and none of the first three
  // is -1. Adding 3 to begin() relies on m_PrizeNumber having at least three labels.
  if (draw->m_iState < MMInfo::Taking || numbers.size() < m_PrizeNumber.size() ||
      std::count(numbers.begin(), numbers.begin() + 3, -1) > 0)
    return;
  for (size_t i = 0; i < m_PrizeNumber.size(); ++i)
    m_PrizeNumber[i]->text = m_HistoryPrizeNumber.at(i)->text = text::number(numbers[i], "000000");
}

// Corrects the time left by the server's clock but arms nothing. If the draw or its state is no
// longer the one that the countdown was made for, left becomes 0, and an armed countdown then
// closes the window at the next count().
void MMLottery_InGameUIChange::UpdateServerTime() {
  const MMLottery_Data& data = MMLottery_Data::Instance();
  for (const bool isMain : {true, false}) {
    Countdown& countdown = m_countdowns[isMain];
    const MMLottery_LotteryDrawSetting* draw = data.setting(isMain);
    const bool goesOn = draw && draw->m_iDrawNumber == countdown.drawNumber && data.state(isMain) == countdown.state;
    countdown.left = goesOn ? data.remainingTo(endOfPhase(*draw, countdown.state)) : 0;
  }
}

// Goes on while the window is closed, so the draws are asked for at the end of the phase either
// way; just the labels need an open window.
void MMLottery_InGameUIChange::count(bool isMain) {
  Countdown& countdown = m_countdowns[isMain];
  if (!countdown.isArmed) return;
  countdown.left -= Clock::dt();
  const bool isTaking = countdown.state == MMInfo::Taking;
  if (Lottery_camera->activeSelf()) {
    const std::string left = countdownText(countdown.left, isMain ? ":" : " : ");
    if (isMain)
      m_MainDrawRemainTime->text = left;
    else if (isTaking)
      m_LastDrawGetPrizeRemainTime->text = left;
    else
      m_LastDrawLeftDrawTime->text = m_HistoryTimeText->text = left;
  }
  if (countdown.left > 0) return;
  // Disarmed here so that one end of a phase is handled once.
  countdown.isArmed = false;
  MMLottery_Control::Instance().askForDraws();
  CloseLotteryUI();
  // The main draw is Announced or Earning at this point, since cbLotteryInfo() makes a later one
  // the last draw. So D is the end of the announcement, A of earning, C of waiting and B of
  // redeeming.
  const char* tag = isMain ? (countdown.state == MMInfo::Earning ? "A" : "D") : isTaking ? "B" : "C";
  log::write(log::Warning, std::string("TimeOut:") + tag);
}

// Runs on each frame of an open window, so a taken prize or a new state shows without a call from
// elsewhere.
void MMLottery_InGameUIChange::showDates() {
  MMLottery_Data& data = MMLottery_Data::Instance();
  if (const auto* main = data.setting(true))
    m_DrawDateText->text = text::format(LocalizationSystem::GetLocalizedValue("id_lottery_draw_date"),
                                        {shownTime(main->m_sGetPrizeBeginTime)});
  if (const auto* last = data.setting(false))
    m_GetPrizeDateText->text =
        text::format(LocalizationSystem::GetLocalizedValue("id_lottery_redeem_date"),
                     {shownTime(last->m_sGetPrizeBeginTime), shownTime(last->m_sGetPrizeEndTime)});
  const bool isTaking = data.state(false) == MMInfo::Taking,
             isAhead = !isTaking && data.state(false) >= MMInfo::Waiting;
  m_HistoryLeftDraw->setActive(isAhead);
  m_LastTicketLeftDraw->setActive(isAhead);
  m_LastTicketDrawn->setActive(isTaking);
  m_LastDrawTakeAllBtn->object().setActive(isTaking &&
                                           std::ranges::count(data.tickets(false), MMTicket::Won, &MMTicket::Type) > 0);
}

void MMLottery_InGameUIChange::onUpdate() {
  for (const bool isMain : {true, false}) count(isMain);
  if (Lottery_camera->activeSelf()) showDates();
  // Called with the window closed as well, so the queue that ask() fills does not depend on it.
  DeQueue(MMLottery_Control::Instance());
}

// --- pages

void MMLottery_InGameUIChange::OnClickTicketBtn() {
  const MMLottery_Data& data = MMLottery_Data::Instance();
  AudioMgr->Play(LotteryAudioMgr::change_panel);
  m_HistoryPage->setActive(false);
  // Coming back from the winners shows the main half if there is a main draw, even if the last one
  // was open before.
  showHalf(data.info(true) || !data.info(false));
  m_TicketPage->setActive(true);
}

void MMLottery_InGameUIChange::OnClickHistoryBtn() {
  AudioMgr->Play(LotteryAudioMgr::change_panel);
  m_HistoryPage->setActive(true);
  m_TicketPage->setActive(false);
}

void MMLottery_InGameUIChange::OnClickDrawBtn(bool is_Main) {
  AudioMgr->Play(LotteryAudioMgr::change_panel);
  showHalf(is_Main);
  const Ref<ScrollView> view = half(is_Main).m_List->object().get<ScrollView>();
  // The scroll starts from the present place, so the list does not jump. The lambda holds its own
  // Ref to the view for as long as the tween runs.
  tween::value(view, view->place.y, 1, 0.5f, [view](float place) { view->place.y = place; });
}

void MMLottery_InGameUIChange::OnClickRulesBtn() {
  constexpr Vec3 kRulesAtTheirTop{0, -516};
  AudioMgr->Play(LotteryAudioMgr::openrules);
  m_RulesPage->setActive(true);
  // Stopped before the position is set, so that a scroll under way does not carry the text off
  // again.
  m_Info->parent()->get<ScrollView>()->stop();
  m_Info->setPos(kRulesAtTheirTop);
  const MMLottery_Data& data = MMLottery_Data::Instance();
  // The pointer serves as a bool: the main draw's setting if there is a main draw, otherwise the
  // last one's.
  const MMLottery_LotteryDrawSetting* draw = data.setting(data.info(true));
  // The first two labels both show the first prize: i = 0 and i = 1 give kind 0, i = 2 gives 1 and
  // i = 3 gives 2.
  for (size_t i = 0; draw && i < m_MainDrawPrizeScore.size(); ++i)
    if (const size_t kind = std::max<size_t>(i, 1) - 1; kind < draw->m_lPrizeNumberAndPrizeScore.size())
      m_MainDrawPrizeScore[i]->text = std::to_string(draw->m_lPrizeNumberAndPrizeScore[kind]);
}

void MMLottery_InGameUIChange::OnClickRulesCloseBtn() {
  LotteryAudioMgr::click();
  m_RulesPage->setActive(false);
}

// --- prizes

// The panel may be closed before the answer comes, and then there are no tickets.
void MMLottery_InGameUIChange::ask(const MMTicket& ticket) {
  EnQueue({ticket.DrawNumber, ticket.LotteryTicketNumber});
  m_amounts[ticket.LotteryTicketNumber] = ticket.amount();
  // Counts the requests that are still without an answer.
  ++m_iGetAllPrizeCount;
}

void MMLottery_InGameUIChange::OnClickSingleGetPrizeBtn(const MMTicket& ticket) {
  AudioMgr->Play(LotteryAudioMgr::click_getprize);
  // While other prizes are under way the sum is kept, so that several quick taps end in one total.
  if (m_iGetAllPrizeCount == 0) m_iTotalWin = 0;
  ask(ticket);
}

void MMLottery_InGameUIChange::OnClickGetAllPrizeBtn() {
  AudioMgr->Play(LotteryAudioMgr::click_getprize);
  m_iTotalWin = 0;
  for (const MMTicket& ticket : MMLottery_Data::Instance().tickets(false))
    if (ticket.Type == MMTicket::Won) ask(ticket);
}

void MMLottery_InGameUIChange::onPrize(const LotteryTicketId& id, bool isPaid) {
  std::vector<MMTicket>& tickets = MMLottery_Data::Instance().tickets(false);
  const auto ticket = std::ranges::find_if(tickets, [&id](const MMTicket& t) {
    return t.Type == MMTicket::Won && t.DrawNumber == id.drawnumber && t.LotteryTicketNumber == id.ticketnumber;
  });
  if (isPaid && ticket != tickets.end()) {
    ticket->Type = MMTicket::Taken;
    m_LastDrawPage->m_List->refresh();
  }
  // The amount is emptied as it is added, so a second answer for the same ticket adds nothing.
  // This works without the ticket, which a closed window no longer has.
  if (isPaid) m_iTotalWin += std::exchange(m_amounts[id.ticketnumber], 0);
  // After onSilence() has set the count to 0 an answer may still come, and the count must not go
  // below that.
  m_iGetAllPrizeCount = std::max(m_iGetAllPrizeCount - 1, 0);
  // A refusal counts as an answer but adds nothing: with 1000 refused and 525000 and 200 paid,
  // 525200 is shown. If nothing was paid, no sum appears.
  if (m_iGetAllPrizeCount > 0 || m_iTotalWin == 0) return;
  m_ShowWinPrizeText->text = std::to_string(std::exchange(m_iTotalWin, 0));
  m_ShowWinPrize->setActive(true);
  m_Mask->setActive(true);
}

void MMLottery_InGameUIChange::onSilence() {
  // Left as it is, the count would wait for answers that do not come and hold back later sums.
  // m_amounts stays, so a late payment still finds its amount.
  m_iGetAllPrizeCount = 0;
  CloseLotteryUI();
}

void MMLottery_InGameUIChange::CloseShowWinPrize() {
  LotteryAudioMgr::click();
  m_ShowWinPrize->setActive(false);
  m_Mask->setActive(false);
}
