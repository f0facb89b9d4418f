#include "lobby/lottery/first/th_data.h"

#include <algorithm>

#include "engine/service/store.h"
#include "lobby/lottery/lottery_panel.h"

static constexpr const char* kUnseenSetting = "LotteryShownTmp";
static constexpr const char* kOwnerSetting = "LotteryShownTmpAccount";  // whose ticket it is

bool THTicketInfo::hasKind(std::string_view kind) const {
  return std::ranges::count(text::split(WinPrizeList, ";"), kind) > 0;
}

void THTickets::SaveTicketsInfo(const THLotteryInfoData& page) {
  for (const auto* received : {&page.listAll, &page.listWin})
    for (const THTicketInfo& ticket : *received) {
      const auto known = std::ranges::find(list, ticket.LotteryTicketNumber, &THTicketInfo::LotteryTicketNumber);
      (known == list.end() ? list.emplace_back() : *known) = ticket;
    }
  std::ranges::stable_sort(list, std::greater{},
                           [](const THTicketInfo& t) { return std::tie(t.TotalWinMoney, t.CreateTime); });
}

void THTickets::forget() {
  bTicketUpdate = true;
  iLastTicketIndexNo = 0;
  list.clear();
}

THLottery_Data::LotteryAnnounceData THLottery_Data::AnlysisContent(const std::string& content) {
  constexpr std::string_view kType = "type=", kName = "&name=";
  const size_t name = content.find(kName);
  if (!content.starts_with(kType) || name == std::string::npos) return {};
  return {content.substr(kType.size(), name - kType.size()), content.substr(name + kName.size()) + ".png"};
}

void THLottery_Data::Init() {
  static_cast<LotteryDraws&>(*this) = {};
  m_tickets = {};
  m_bIconUnShownTmp = true;
}

void THLottery_Data::SetIconShown(bool hasUnseenTicket) {
  settings::setNumber(kUnseenSetting, hasUnseenTicket);
  settings::set(kOwnerSetting, lotteryAccountId());
  settings::save();
  m_bIconUnShownTmp = hasUnseenTicket;
}

bool THLottery_Data::storedIconShown() {
  const std::string owner = settings::get(kOwnerSetting);
  return settings::number(kUnseenSetting) == 1 && (owner.empty() || owner == lotteryAccountId());
}

double THLottery_Data::secondsLeft(bool isMain) const {
  const THLottery_LotteryInfo* draw = info(isMain);
  return draw ? std::max(draw->m_RemainTime - (Clock::real() - infoCameAt), 0.0) : 0;
}

THTicketInfo* THLottery_Data::GetTicketInfoByNumber(const LotteryTicketId& id) {
  for (const bool isMain : {true, false}) {
    std::vector<THTicketInfo>& list = tickets(isMain).list;
    if (list.empty() || list[0].DrawNumber != id.drawnumber) continue;
    const auto found = std::ranges::find(list, id.ticketnumber, &THTicketInfo::LotteryTicketNumber);
    return found == list.end() ? nullptr : &*found;
  }
  return nullptr;
}
