#include "app/config/game_config.h"
#include "lobby/lottery/first/th_panel.h"

void THLottery_UIChange::UpdateTicket(bool isMain) {
  THLottery_Data& data = THLottery_Data::Instance();
  if (!data.setting(isMain) || !data.tickets(isMain).bTicketUpdate) return UpdateUIInfo(isMain);
  m_fetching.stop();
  m_fetching = start(Get_Ticket_Info_API(data.setting(isMain)->m_iDrawNumber, isMain));
}

Routine THLottery_UIChange::Get_Ticket_Info_API(int32_t DrawNumber, bool is_Main) {
  const Ref<THLottery_Data> data = THLottery_Data::Instance();
  const auto isShown = [=] { return data->setting(is_Main) && data->setting(is_Main)->m_iDrawNumber == DrawNumber; };
  const Callback<void(const Json&)> take = [=, this](const Json& reply) {
    THLotteryInfoData received;
    reply["Data"].fill(received);
    if (isShown()) Record_Processjson(received, is_Main);
  };
  setBusy(true);
  if (data->tickets(is_Main).iLastTicketIndexNo == 0) data->tickets(is_Main).UntakeNum = 0;
  m_totalPage = 1;
  for (int32_t number = 1; number <= m_totalPage; ++number) {
    const FormFields form{{"PageNumber", std::to_string(number)},
                          {"DrawNumber", std::to_string(DrawNumber)},
                          {"AccountID", lotteryAccountId()},
                          {"LastNo", std::to_string(data->tickets(is_Main).iLastTicketIndexNo)}};
    bool succeeded = false;
    co_await askLotteryApi(
        {plexaslib::GameConfig_PX::GetLotteryTicketAPIUrl() + "LotteryTicketInfo", form, "Ticket Info", take},
        &succeeded);
    if (succeeded) continue;
    data->tickets(is_Main).forget();
    page(is_Main).m_TicketScroller->reload();
    giveUp();
    co_return;
  }
  data->tickets(is_Main).bTicketUpdate = !isShown();
  UpdateUIInfo(is_Main);
  setBusy(false);
}

void THLottery_UIChange::Record_Processjson(const THLotteryInfoData& received, bool is_Main) {
  THTickets& tickets = THLottery_Data::Instance().tickets(is_Main);
  m_totalPage = received.Page.TotalPage;
  tickets.SaveTicketsInfo(received);
  if (received.Page.PageNumber == received.Page.TotalPage && !received.listAll.empty())
    tickets.iLastTicketIndexNo = received.listAll.back().IndexNo;
  for (const THTicketInfo& ticket : received.listAll) {
    const std::string id = std::to_string(ticket.LotteryTicketID);
    tickets.ShownMap[ticket.LotteryTicketID] = m_ReadShownDic.contains(id);
    if (ticket.Type == THTicketInfo::Won && ticket.State == THTicketInfo::NoBigPrize && !ticket.hasBigKind())
      ++tickets.UntakeNum;
    m_WriteShownDic.insert(id);
    if (ticket.State >= THTicketInfo::Unclaimed) m_WriteBigPrizeDic.insert(id + std::to_string(ticket.State));
  }
}

void THLottery_UIChange::GetPrizeBtnClick(THTicketInfo ticket) {
  const LotteryTicketId id{ticket.DrawNumber, ticket.LotteryTicketNumber};
  AudioMgr->Play(LotteryAudioMgr::click_getprize);
  if (ticket.State < THTicketInfo::Unclaimed || ticket.State > THTicketInfo::Paid) return EnQueue(id);
  setBusy(true);
  start(Get_BigPrize_Info_API(id));
}

void THLottery_UIChange::OnClickGetAllPrizeBtn() {
  THLottery_Data& data = THLottery_Data::Instance();
  AudioMgr->Play(LotteryAudioMgr::click_getprize);
  const bool isMain = m_MainDrawPage->object().activeSelf();
  if (!isMain && data.state(false) == THLottery_LotteryInfo::Drawing) return;
  for (const THTicketInfo& ticket : data.tickets(isMain).list)
    if (ticket.Type == THTicketInfo::Won && !ticket.mentionsBigKind())
      EnQueue({ticket.DrawNumber, ticket.LotteryTicketNumber});
}

void THLottery_UIChange::onPrize(const LotteryTicketId& id, bool isPaid) {
  THLottery_Data& data = THLottery_Data::Instance();
  THTicketInfo* ticket = data.GetTicketInfoByNumber(id);
  if (!isPaid || !ticket) return;
  const bool isMain = data.info(true) && data.info(true)->m_iDrawNumber == id.drawnumber;
  ticket->Type = THTicketInfo::Taken;
  if (!ticket->hasBigKind()) --data.tickets(isMain).UntakeNum;
  if (ticket->mentionsBigKind()) {
    ticket->State = THTicketInfo::Unclaimed;
    start(Get_BigPrize_Info_API(id));
  }
  page(isMain).m_TicketScroller->refresh();
  if (data.tickets(true).UntakeNum + data.tickets(false).UntakeNum == 0)
    THLottery_Control::Instance().m_cbCheckTicket();
}

void THLottery_UIChange::onSilence() {
  for (const bool isMain : {true, false}) THLottery_Data::Instance().tickets(isMain).forget();
  m_BigPrizeInfoPage->setActive(false);
  CloseLotteryUI();
}
