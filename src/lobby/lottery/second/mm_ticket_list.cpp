/*
 * Fetches one draw's tickets page by page and shows them as rows of a recycling list. The pages
 * gather in m_received and replace the shared list in MMLottery_Data only when the last has
 * arrived, so a load that reports failure leaves the earlier tickets in place. Rows are filled
 * from that shared list by index, and their look also depends on the draw's state kept there.
 */
#include "lobby/lottery/second/mm_ticket_list.h"

#include "app/config/game_config.h"
#include "lobby/lottery/lottery_panel.h"

REGISTER_COMPONENT(MMTicketCell)
REGISTER_COMPONENT(MMTicketList)

void MMTicketCell::show(int index, const MMTicket& ticket, int32_t drawState, Callback<void()> take) {
  m_Index->text = std::to_string(index + 1);
  m_Time->text = ticketTimeText(ticket.CreateTime);
  m_Number->text = text::number(ticket.LotteryTicketNumber, "000000");
  const bool isDrawn = drawState >= MMLottery_LotteryInfo::Taking;
  // Until the draw's state reaches Taking, the ticket's type is ignored and the row shows
  // m_Pending, so no result appears early.
  const bool waits = isDrawn && ticket.Type == MMTicket::Won, isTaken = isDrawn && ticket.Type == MMTicket::Taken;
  m_Pending->setActive(!isDrawn);
  m_NoPrize->setActive(isDrawn && ticket.Type == MMTicket::NoWin);
  m_Take->object().setActive(waits || isTaken);
  m_Take->interactable = waits;
  m_Take->click.set(std::move(take));
  m_Amount->text = std::to_string(ticket.TotalWinScore);
  m_Amount->color = m_Marker->color = waits ? Color{} : kTakenColor;

  const bool hasBadges = waits || isTaken || (isDrawn && ticket.Type == MMTicket::BadgesOnly);
  const std::vector<MMTicket::Badge> badges = ticket.badges();
  for (size_t i = 0; i < m_Badges.size(); ++i) {
    Object& slot = m_Badges[i]->object();
    slot.setActive(hasBadges && i < badges.size());
    // Slots beyond the ticket's badges stay hidden, and skipping them keeps badges[i] within
    // bounds.
    if (!slot.activeSelf()) continue;
    m_Badges[i]->picture = m_Prize_sprite.at(badges[i].picture);
    slot.setPos({badges[i].x, 0});
  }
}

Routine MMTicketList::Get_Ticket_Info_API(int32_t DrawNumber, bool* succeeded) {
  m_received.clear();
  // One page is assumed until the first answer gives the real total, so the loop's bound changes
  // while it runs: a total of 3 leads to requests for pages 1, 2 and 3.
  m_totalPage = 1;
  for (int64_t page = 1; page <= m_totalPage; ++page) {
    const FormFields form{{"PageNumber", std::to_string(page)},
                          {"DrawNumber", std::to_string(DrawNumber)},
                          {"AccountID", lotteryAccountId()}};
    co_await askLotteryApi({plexaslib::GameConfig_PX::GetAPIUrl() + "lottery/mm/lotteryticketdata",
                            form,
                            "Ticket Info",
                            {this, &MMTicketList::Record_Processjson}},
                           succeeded);
    if (!*succeeded) co_return;
  }
  m_TotalTicketNum->text = std::to_string(m_received.size());
  m_NoTicketHint->setActive(m_received.empty());
  MMLottery_Data::Instance().tickets(m_isMain) = std::exchange(m_received, {});
  reload();
}

void MMTicketList::Record_Processjson(const Json& reply) {
  const Json page = reply["Data"]["page"], rows = reply["Data"]["lotteryTicketData"];
  if (!page.has("TotalPage")) throw Error("no page of tickets");
  // Later pages can't move the loop's bound, even if the total has changed meanwhile.
  if (page["PageNumber"].whole() == 1) m_totalPage = page["TotalPage"].whole();
  std::vector<MMTicket> tickets(size_t(rows.count()));
  for (int i = 0; MMTicket & ticket : tickets) rows.at(i++).fill(ticket);
  m_received.insert(m_received.end(), tickets.begin(), tickets.end());
}

void MMTicketList::clear() {
  MMLottery_Data::Instance().tickets(m_isMain).clear();
  m_TotalTicketNum->text = "";
  reload();
}

void MMTicketList::reload() {
  m_List->sizeOf = [] { return LotteryPanel::kRowHeight; };
  m_List->count = {this, [this] { return int(MMLottery_Data::Instance().tickets(m_isMain).size()); }};
  m_List->fill = {this, &MMTicketList::fill};
  m_List->reload();
}

void MMTicketList::fill(Object& row, int index) {
  MMLottery_Data& data = MMLottery_Data::Instance();
  const MMTicket& ticket = data.tickets(m_isMain).at(size_t(index));
  // The button holds its own copy of the ticket, as a new load may replace the shared list while
  // the row is still shown.
  row.get<MMTicketCell>()->show(index, ticket, data.state(m_isMain), {this, [this, ticket] { takes(ticket); }});
}
