#include "lobby/lottery/first/th_draw_page.h"

#include <algorithm>

#include "app/text/localization_system.h"
#include "lobby/lottery/lottery_panel.h"

REGISTER_COMPONENT(THTicketItem)
REGISTER_COMPONENT(THDrawPage)

void THTicketItem::SetupItem(int index, const THTickets& all, const THLottery_LotteryInfo& draw,
                             Callback<void(THTicketInfo)> getPrize) {
  const THTicketInfo& ticket = all.list.at(size_t(index));
  const auto seen = all.ShownMap.find(ticket.LotteryTicketID);
  m_NewNotice->setActive(seen != all.ShownMap.end() && !seen->second);
  m_TicketIndexText->text = std::to_string(index + 1);
  m_TimeText->text = ticketTimeText(ticket.CreateTime);
  m_TicketNumberText->text = text::number(ticket.LotteryTicketNumber % 1'000'000, "000000");

  const bool isDrawn = draw.m_iState >= THLottery_LotteryInfo::Taking, isInTime = draw.m_RemainTime > 0;
  const bool waits = ticket.Type == THTicketInfo::Won && isInTime;
  const bool hasWon = isDrawn && (ticket.Type == THTicketInfo::Won || ticket.Type == THTicketInfo::Taken);
  m_UnOpenPrize->setActive(!isDrawn);
  m_NoWinPrize->setActive(isDrawn && ticket.Type == THTicketInfo::NoWin);
  m_TotalHighlight->setActive(hasWon && ticket.hasBigKind());
  m_BigPrizeAnimation->setActive(hasWon && ticket.hasBigKind() && waits);
  m_First3Highlight->setActive(hasWon && ticket.hasKind("2"));
  m_Back3Highlight->setActive(hasWon && ticket.hasKind("3"));
  m_Back2Highlight->setActive(hasWon && ticket.hasKind("4"));

  const bool hasPrize = isDrawn && ticket.Type != THTicketInfo::NoWin;
  m_NormalTakeBtn->object().setActive(hasPrize && ticket.State == THTicketInfo::NoBigPrize);
  m_NormalTakeBtn->interactable = waits;
  m_NormalPrizeText->text = std::to_string(ticket.TotalWinMoney);
  m_NormalPrizeText->color = waits ? Color{} : kTakenColor;
  m_BigPrizeTakeBtn->object().setActive(hasPrize && ticket.State >= THTicketInfo::Unclaimed);
  m_BigPrizeTakeBtn->interactable = isInTime;
  m_BigPrizeText->text = LocalizationSystem::GetLocalizedValue(ticket.State == THTicketInfo::Paid ? "id_lottery_paid"
                                                                                                  : "id_lottery_claim");
  for (const Ref<Button>& button : {m_NormalTakeBtn, m_BigPrizeTakeBtn})
    button->click.set([getPrize, ticket] { getPrize(ticket); });
}

void THDrawPage::Init(Callback<void(THTicketInfo)> getPrize) {
  m_TicketScroller->sizeOf = [] { return LotteryPanel::kRowHeight; };
  m_TicketScroller->count = {this, [this] { return int(THLottery_Data::Instance().tickets(m_isMain).list.size()); }};
  m_TicketScroller->fill = {this, [this, getPrize](Object& row, int index) {
    THLottery_Data& data = THLottery_Data::Instance();
    if (data.info(m_isMain) && size_t(index) < data.tickets(m_isMain).list.size())
      row.get<THTicketItem>()->SetupItem(index, data.tickets(m_isMain), *data.info(m_isMain), getPrize);
  }};
}

void THDrawPage::UpdateUIInfo() {
  using Info = THLottery_LotteryInfo;
  THLottery_Data& data = THLottery_Data::Instance();
  const Info& draw = *data.info(m_isMain);
  const THLottery_LotteryDrawSetting* setting = data.setting(m_isMain);
  m_DrawNo->text = drawText(draw.m_iDrawNumber, "{2}/{1}/{0}");
  if (!m_isMain || draw.m_iState >= Info::Earning) {
    const bool isTaking = !m_isMain || draw.m_iState >= Info::Taking;
    const bool isPlaying = !isTaking && draw.m_iState == Info::Earning;
    m_PlayingCase->setActive(isPlaying);
    m_WaitingCase->setActive(!isPlaying && !isTaking);
    m_TakingCase->setActive(isTaking);
  }
  if (setting) {
    m_StartGetPrizeTime->text = serviceTimeText(setting->m_sGetPrizeBeginTime, "{2:00}/{1:00}/{0}  {3:00}:{4:00}");
    showNumbers(*setting);
  }
  const size_t count = data.tickets(m_isMain).list.size();
  m_TotalTicketNum->text = std::to_string(count);
  m_NoTicketHint->setActive(count == 0);
}

void THDrawPage::showNumbers(const THLottery_LotteryDrawSetting& setting) {
  using enum THLottery_LotteryDrawSetting::Place;
  constexpr std::pair<size_t, const char*> kShown[]{{FirstNumber, "000000"},    {First3Number, "000"},
                                                    {OtherFirst3Number, "000"}, {Back3Number, "000"},
                                                    {OtherBack3Number, "000"},  {Back2Number, "00"}};
  const std::vector<int32_t>& list = setting.m_lPrizeNumberAndPrizeScore;
  if (list.size() < Places || list[FirstNumber] == -1) return;
  for (size_t i = 0; const auto& [place, form] : kShown) m_PrizeNumber.at(i++)->text = text::number(list[place], form);
}

void THDrawPage::tick() {
  THLottery_Data& data = THLottery_Data::Instance();
  const double left = data.secondsLeft(m_isMain);
  m_RemainTime->text = countdownText(left, ":");
  m_GetPrizeRemainTime->text = countdownText(left, " : ");

  const THLottery_LotteryInfo* draw = data.info(m_isMain);
  if (!draw) return;
  if (draw->m_iState < THLottery_LotteryInfo::Taking || left <= 0)
    m_TakeAllBtn->interactable = false;
  else if (draw->m_iState == THLottery_LotteryInfo::Taking)
    m_TakeAllBtn->interactable = data.tickets(m_isMain).UntakeNum > 0;
}
