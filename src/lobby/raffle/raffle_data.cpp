#include "lobby/raffle/raffle_data.h"

#include <algorithm>
#include <cmath>

#include "engine/service/http.h"
#include "engine/service/store.h"
#include "lobby/pages/operator_time.h"
#include "lobby/raffle/raffle_log.h"

using namespace raffle;
using Raffle::note;

static int64_t timeOf(const std::string& written) try { return readTime(written); } catch (const Error&) {
  return 0;
}

void Raffle_Data::store(Raffle_RaffleInfoAck issues) {
  RaffleInfoAck = std::move(issues);
  syncTime(RaffleInfoAck.m_sServerCurrentTime);
}

void Raffle_Data::syncTime(const std::string& serverTime) {
  if (const int64_t time = timeOf(serverTime)) m_ServerTimeSpan = time * 1000 - Clock::unixMs();
}

bool Raffle_Data::isKept(int32_t issue) const {
  return issue == GetRaffleIssue(PREVIOUS2) || issue == GetRaffleIssue(PREVIOUS) || issue == GetRaffleIssue(CURRENT);
}

void Raffle_Data::store(const Raffle_RaffleSettingAck& setting) {
  if (!isKept(setting.m_iRaffleIssue)) return;
  const auto period = [](const Raffle_TimePeriod& p) { return Period{timeOf(p.m_sStartTime), timeOf(p.m_sEndTime)}; };
  Schedule& kept = m_schedules[setting.m_iRaffleIssue];
  kept = {true, period(setting.m_stAccumulatedTime), period(setting.m_stClaimTime), timeOf(setting.m_sDrawTime)};
  kept.accumulationAsSent = setting.m_stAccumulatedTime;
  for (const Raffle_AwardInfoEntity& award : setting.m_vecAwardInfo) {
    kept.maxBonus = std::max(kept.maxBonus, award.m_stAwardEntity.m_iAwardAmount);
    kept.places += std::clamp<int32_t>(award.m_iAwardNum, 0, INT16_MAX);
  }
}

const Raffle_ListOfWinnerAck* Raffle_Data::store(const Raffle_ListOfWinnerAck& part) {
  if (part.m_iRaffleIssue != GetRaffleIssue(PREVIOUS) && part.m_iRaffleIssue != GetRaffleIssue(PREVIOUS2))
    return nullptr;
  Raffle_ListOfWinnerAck& kept = m_winners.try_emplace(part.m_iRaffleIssue, part).first->second;
  if (!part.m_vecListOfWinner.empty()) {
    std::vector<Raffle_ListOfWinnerEntity> all = std::move(kept.m_vecListOfWinner);
    for (const Raffle_ListOfWinnerEntity& winner : part.m_vecListOfWinner)
      if (!std::ranges::count(all, winner.m_iListIndex, &Raffle_ListOfWinnerEntity::m_iListIndex))
        all.push_back(winner);
    std::ranges::sort(all, {}, &Raffle_ListOfWinnerEntity::m_iListIndex);
    kept = {part.m_iRaffleIssue, part.m_iClaimState, part.m_iWinIndex, part.m_iWinnerNum, std::move(all)};
  }
  return &kept;
}

void Raffle_Data::store(const Raffle_UpdateQualifications& news) {
  if (isKept(news.m_iRaffleIssue)) m_qualifications[news.m_iRaffleIssue] = news;
}

Raffle_RaffleInfoEntity Raffle_Data::entry(IssueIndex index) const {
  const auto found = std::ranges::find(RaffleInfoAck.m_vecRaffleInfo, index, &Raffle_RaffleInfoEntity::m_iIssueIndex);
  return found == RaffleInfoAck.m_vecRaffleInfo.end() ? Raffle_RaffleInfoEntity{} : *found;
}

const Raffle_Data::Schedule& Raffle_Data::schedule(IssueIndex index) const {
  static const Schedule none;
  const auto found = m_schedules.find(GetRaffleIssue(index));
  return found == m_schedules.end() ? none : found->second;
}

const Raffle_Data::Schedule& Raffle_Data::offered() const {
  return schedule(!schedule(CURRENT).isKnown || isEnabled(CURRENT) ? CURRENT : PREVIOUS);
}

const Raffle_ListOfWinnerAck& Raffle_Data::winners(IssueIndex index) const {
  static const Raffle_ListOfWinnerAck none;
  const auto found = m_winners.find(GetRaffleIssue(index));
  return found == m_winners.end() ? none : found->second;
}

int64_t Raffle_Data::serverNow() const { return (Clock::unixMs() + m_ServerTimeSpan) / 1000; }

std::string Raffle_Data::shownTime(int64_t serverTime) const {
  const double shift = std::clamp(RaffleInfoAck.m_dLocalTimeZone - RaffleInfoAck.m_dServerTimeZone, -48.0, 48.0) * 3600;
  return clockText(std::fmod(double(serverTime) + shift, 86400)).substr(0, 5);
}

bool Raffle_Data::CheckIsAccumulationTime() const {
  const Schedule& current = schedule(CURRENT);
  if (!current.isKnown || !isEnabled(CURRENT)) return false;
  if (current.accumulation.IsBetween(serverNow())) return true;
  note("CheckIsAccumulationTime --- 不在累計時間內 --- \n累計時間:" + ToString(current.accumulationAsSent) +
           "\n現在時間: " + operatorMoment(serverNow() - (operatorNow() - utcNow())),
       Raffle::LogType::Event);
  return false;
}

bool Raffle_Data::CheckAutoGetAward() const {
  constexpr int64_t kLastSecs = 300;
  return schedule(PREVIOUS).isKnown && GetPreClaimTime().EndTime - serverNow() < kLastSecs;
}

Raffle_Data::DrawTime Raffle_Data::GetDrawTime() const {
  if (!schedule(PREVIOUS).isKnown || !schedule(CURRENT).isKnown) return {};
  const bool isPast = serverNow() > GetPreClaimTime().EndTime || !isEnabled(PREVIOUS) || IsDrawTime();
  const IssueIndex next = isPast ? CURRENT : PREVIOUS;
  return {next, schedule(next).draw};
}

const Raffle_UpdateQualifications* Raffle_Data::GetQualification(IssueIndex index) const {
  const auto found = m_qualifications.find(GetRaffleIssue(index));
  return found != m_qualifications.end() && isEnabled(index) ? &found->second : nullptr;
}

bool Raffle_Data::CheckHadQualified(IssueIndex index) const {
  const Raffle_UpdateQualifications* own = GetQualification(index);
  return own && own->m_cQualifications == ACCEPT;
}

int32_t Raffle_Data::GetAwardTotalWin() const {
  if (GetAwardAck.m_iRaffleIssus == GetRaffleIssue(PREVIOUS)) return GetAwardAck.m_iTotalWin;
  const Raffle_ListOfWinnerAck& list = winners(PREVIOUS);
  const auto own =
      std::ranges::find(list.m_vecListOfWinner, list.m_iWinIndex, &Raffle_ListOfWinnerEntity::m_iListIndex);
  return CheckHadGetAward() && own != list.m_vecListOfWinner.end() ? own->m_stAwardEntity.m_iAwardAmount : 0;
}

Raffle_DrawInfo::Raffle_DrawInfo(const std::string& userName)
    : m_file("save/raffle_draw_info_" + http::escape(userName) + ".txt") {
  note("RaffleDrawInfo _GetDicPath = " + files::folder() + "/save", Raffle::LogType::Trace);
  note("RaffleDrawInfo FilePath = " + files::folder() + "/" + m_file, Raffle::LogType::Trace);
}

bool Raffle_DrawInfo::CheckHadDraw(int32_t issue) {
  const auto [known, isNew] = m_hadDraw.try_emplace(issue, false);
  bool& bHadDraw = known->second;
  if (!isNew || !files::has(m_file)) return bHadDraw;
  for (const std::string& line : text::split(files::read(m_file), "\n")) {
    note("RaffleDrawInfo sGet = " + line, Raffle::LogType::Log);
    bHadDraw = line == std::to_string(issue);
    if (bHadDraw) break;
  }
  note(std::string("RaffleDrawInfo bHadDraw = ") + Raffle::truthText(bHadDraw), Raffle::LogType::Log);
  return bHadDraw;
}

void Raffle_DrawInfo::SaveDrawIssue(int32_t issue) try {
  const std::string number = std::to_string(issue);
  if (CheckHadDraw(issue)) return note("RaffleDrawInfo SaveDrawIssue Error : " + number + " Had Draw!!", Raffle::kRed);
  m_hadDraw[issue] = true;
  files::append(m_file, number + "\n");
  note("RaffleDrawInfo SaveDrawIssue : " + number, Raffle::kCyan);
} catch (const std::exception& e) {
  note(std::string("RaffleDrawInfo SaveDrawIssue Error : ") + e.what(), Raffle::kRed);
}

void Raffle_DrawInfo::CleanSave() try {
  if (!files::has(m_file)) return;
  m_hadDraw.clear();
  files::remove(m_file);
  note("RaffleDrawInfo CleanSave OK", Raffle::kGreen);
} catch (const std::exception& e) {
  note(std::string("RaffleDrawInfo CleanSave Error : ") + e.what(), Raffle::kRed);
}

std::string issueText(int32_t issue) {
  const std::string digits = std::to_string(issue);
  return digits.size() < 6 ? "" : digits.substr(6) + "-" + digits.substr(4, 2) + "-" + digits.substr(0, 4);
}
