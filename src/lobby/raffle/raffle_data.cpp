#include "lobby/raffle/raffle_data.h"

#include <algorithm>
#include <cmath>

#include "engine/service/http.h"
#include "engine/service/store.h"
#include "lobby/pages/operator_time.h"

using namespace raffle;

static int64_t timeOf(const std::string& written) try { return readTime(written); } catch (const Error&) {
  return 0;
}

void Raffle_Data::store(Raffle_RaffleInfoAck issues) {
  RaffleInfoAck = std::move(issues);
  syncTime(RaffleInfoAck.m_sServerCurrentTime);
}

void Raffle_Data::syncTime(const std::string& serverTime) {
  if (const int64_t time = timeOf(serverTime)) m_ServerTimeSpan = time - utcNow();
}

bool Raffle_Data::isKept(int32_t issue) const {
  return issue == GetRaffleIssue(PREVIOUS2) || issue == GetRaffleIssue(PREVIOUS) || issue == GetRaffleIssue(CURRENT);
}

void Raffle_Data::store(const Raffle_RaffleSettingAck& setting) {
  if (!isKept(setting.m_iRaffleIssue)) return;
  const auto period = [](const Raffle_TimePeriod& p) { return Period{timeOf(p.m_sStartTime), timeOf(p.m_sEndTime)}; };
  Schedule& kept = m_schedules[setting.m_iRaffleIssue];
  kept = {true, period(setting.m_stAccumulatedTime), period(setting.m_stClaimTime), timeOf(setting.m_sDrawTime)};
  for (const Raffle_AwardInfoEntity& award : setting.m_vecAwardInfo) {
    kept.maxBonus = std::max(kept.maxBonus, award.m_stAwardEntity.m_iAwardAmount);
    kept.places += std::clamp<int32_t>(award.m_iAwardNum, 0, INT16_MAX);
  }
}

bool Raffle_Data::store(const Raffle_ListOfWinnerAck& part) {
  if (part.m_iRaffleIssue != GetRaffleIssue(PREVIOUS) && part.m_iRaffleIssue != GetRaffleIssue(PREVIOUS2)) return false;
  Raffle_ListOfWinnerAck& kept = m_winners.try_emplace(part.m_iRaffleIssue, part).first->second;
  if (!part.m_vecListOfWinner.empty()) {
    std::vector<Raffle_ListOfWinnerEntity> all = std::move(kept.m_vecListOfWinner);
    for (const Raffle_ListOfWinnerEntity& winner : part.m_vecListOfWinner)
      if (!std::ranges::count(all, winner.m_iListIndex, &Raffle_ListOfWinnerEntity::m_iListIndex))
        all.push_back(winner);
    std::ranges::sort(all, {}, &Raffle_ListOfWinnerEntity::m_iListIndex);
    kept = {part.m_iRaffleIssue, part.m_iClaimState, part.m_iWinIndex, part.m_iWinnerNum, std::move(all)};
  }
  return std::ssize(kept.m_vecListOfWinner) == part.m_iWinnerNum;
}

void Raffle_Data::store(const Raffle_UpdateQualifications& news) {
  if (isKept(news.m_iRaffleIssue)) m_qualifications[news.m_iRaffleIssue] = news;
}

Raffle_RaffleInfoEntity Raffle_Data::entry(IssueIndex index) const {
  const auto found = std::ranges::find(RaffleInfoAck.m_vecRaffleInfo, index, &Raffle_RaffleInfoEntity::m_iIssueIndex);
  return found == RaffleInfoAck.m_vecRaffleInfo.end() ? Raffle_RaffleInfoEntity{} : *found;
}

Raffle_Data::Schedule Raffle_Data::schedule(IssueIndex index) const {
  const auto found = m_schedules.find(GetRaffleIssue(index));
  return found == m_schedules.end() ? Schedule{} : found->second;
}

Raffle_Data::Schedule Raffle_Data::offered() const {
  return schedule(!schedule(CURRENT).isKnown || isEnabled(CURRENT) ? CURRENT : PREVIOUS);
}

const Raffle_ListOfWinnerAck& Raffle_Data::winners(IssueIndex index) const {
  static const Raffle_ListOfWinnerAck none;
  const auto found = m_winners.find(GetRaffleIssue(index));
  return found == m_winners.end() ? none : found->second;
}

int64_t Raffle_Data::serverNow() const { return utcNow() + m_ServerTimeSpan; }

std::string Raffle_Data::shownTime(int64_t serverTime) const {
  const double shift = std::clamp(RaffleInfoAck.m_dLocalTimeZone - RaffleInfoAck.m_dServerTimeZone, -48.0, 48.0) * 3600;
  return clockText(std::fmod(double(serverTime) + shift, 86400)).substr(0, 5);
}

bool Raffle_Data::CheckIsAccumulationTime() const {
  return isEnabled(CURRENT) && schedule(CURRENT).accumulation.IsBetween(serverNow());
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

bool Raffle_Data::CheckHadQualified() const {
  const Raffle_UpdateQualifications* own = GetQualification(CURRENT);
  return own && own->m_cQualifications == ACCEPT;
}

int32_t Raffle_Data::GetAwardTotalWin() const {
  return GetAwardAck.m_iRaffleIssus == GetRaffleIssue(PREVIOUS) ? GetAwardAck.m_iTotalWin : 0;
}

Raffle_DrawInfo::Raffle_DrawInfo(const std::string& userName)
    : m_file("save/raffle_draw_info_" + http::escape(userName) + ".txt") {
  if (!files::has(m_file)) return;
  for (const std::string& line : text::split(files::read(m_file), "\n")) m_vecDrawIssue.insert(line);
}

void Raffle_DrawInfo::SaveDrawIssue(int32_t issue) try {
  if (m_vecDrawIssue.insert(std::to_string(issue)).second) files::append(m_file, std::to_string(issue) + "\n");
} catch (const std::exception& e) {
  log::write(log::Warning, std::string("RaffleDrawInfo SaveDrawIssue Error : ") + e.what());
}

void Raffle_DrawInfo::CleanSave() try {
  m_vecDrawIssue.clear();
  if (files::has(m_file)) files::remove(m_file);
} catch (const std::exception& e) {
  log::write(log::Warning, std::string("RaffleDrawInfo CleanSave Error : ") + e.what());
}

std::string issueText(int32_t issue) {
  const std::string digits = std::to_string(issue);
  return digits.size() < 6 ? "" : digits.substr(6) + "-" + digits.substr(4, 2) + "-" + digits.substr(0, 4);
}
