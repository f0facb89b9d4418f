#pragma once

#include "engine/core/json.h"
#include "engine/ui/recycling_list.h"
#include "lobby/lottery/second/mm_data.h"

// A row of the second lottery's lists.
class MMTicketCell : public Component {
 public:
  void show(int index, const MMTicket&, int32_t drawState, Callback<void()> take);

  Ref<Label> m_Index, m_Time, m_Number, m_Amount;
  Ref<Object> m_Pending, m_NoPrize;
  Ref<Button> m_Take;
  Ref<Image> m_Marker;
  std::vector<Ref<Image>> m_Badges;
  std::vector<Ref<Picture>> m_Prize_sprite;  // the six kinds; then the last two won twice, three and four times
  FIELDS(m_Index, m_Time, m_Number, m_Amount, m_Pending, m_NoPrize, m_Take, m_Marker, m_Badges, m_Prize_sprite)
};

// The tickets of the main or of the last draw, with their number.
class MMTicketList : public Component {
 public:
  Routine Get_Ticket_Info_API(int32_t DrawNumber, bool* succeeded);  // all pages; then it shows them
  void clear();
  void showNone() { m_NoTicketHint->setActive(true); }

  Callback<void(const MMTicket&)> takes;
  bool m_isMain = false;
  Ref<RecyclingList> m_List;
  Ref<Object> m_NoTicketHint;
  Ref<Label> m_TotalTicketNum;
  FIELDS(m_isMain, m_List, m_NoTicketHint, m_TotalTicketNum)

 private:
  void Record_Processjson(const Json& reply);
  void fill(Object& row, int index);
  void reload();
  std::vector<MMTicket> m_received;
  int64_t m_totalPage = 0;
};
