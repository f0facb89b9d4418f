#include "games/fish/common/rules/records.h"

#include "engine/core/text.h"
#include "games/fish/common/rules/bullet_code.h"

namespace fish {
namespace {

// A heading, then a line for each value.
class Dump {
 public:
  explicit Dump(std::string_view heading) : m_text("\n===== " + std::string(heading) + " =====\n") {}
  Dump& line(std::string_view label, eng::text::Value value) {
    return block(eng::text::format("{0} = {1}\n", {label, value}));
  }
  template <class N>
  Dump& list(std::string_view label, const std::vector<N>& numbers) {
    std::string all;
    for (const N n : numbers) all += (all.empty() ? "" : ", ") + std::to_string(n);
    return line(label, all);
  }
  Dump& code(int32_t bulletCode) {
    const BulletParts parts = BulletHelper::Decode(bulletCode);
    line("bulletCode", bulletCode).line("player", parts.player).line("cannon", parts.cannon);
    return line("bullet", parts.bullet).line("bullet SID", parts.serial);
  }
  Dump& hit(const HitData& data, HitData::Form form) {
    if (form == HitData::Whole) return line("bullet X", data.m_BulletX).line("bullet Y", data.m_BulletY);
    return line("bullet X", data.heading().x).line("bullet Y", data.heading().y);
  }
  Dump& block(const std::string& text) {
    m_text += text;
    return *this;
  }
  std::string text() const { return m_text; }
  std::string unended() const { return m_text.substr(0, m_text.size() - 1); }

 private:
  std::string m_text;
};

std::string dumpShot(std::string_view heading, std::string_view fishLabel, const ShootReq& r) {
  Dump d(heading);
  d.code(r.m_BulletCode).line("bet", r.m_Bet).line("tapX", r.m_tapX).line("tapY", r.m_tapY);
  return d.line(fishLabel, r.m_FishSID).text();
}

}  // namespace

std::optional<OddsRange> ThemeSetting::Odds(int32_t fishKind) const {
  const auto& least = m_OddsIndex == 0 ? m_vecFishOddsTableSmallMin : m_vecFishOddsTableBigMin;
  const auto& most = m_OddsIndex == 0 ? m_vecFishOddsTableSmallMax : m_vecFishOddsTableBigMax;
  const auto at = size_t(fishKind);
  if (at >= least.size() || at >= most.size()) return {};
  return OddsRange{least[at], most[at]};
}

int32_t BlastResultInfo::Odds() const {
  int32_t sum = 0;
  for (const DieResult& dead : m_DieResultList) sum += dead.m_FishNowOdds;
  return sum;
}

std::string ToString(const ThemeSetting& r) {
  Dump d("THEME_SETTING");
  d.line("ratio", r.m_iRatio).line("oddsIndex", r.m_OddsIndex).line("maxGate", r.m_iMaxGate);
  d.line("minGate", r.m_iMinGate).list("betTable", r.m_vecBetTable);
  d.list("fishOdds_smin", r.m_vecFishOddsTableSmallMin).list("fishOdds_smax", r.m_vecFishOddsTableSmallMax);
  d.list("fishOdds_bmin", r.m_vecFishOddsTableBigMin).list("fishOdds_bmax", r.m_vecFishOddsTableBigMax);
  return d.line("gameMatch", r.m_cRoomMatch).unended();
}

std::string ToString(const RoomData& r) {
  const std::string seats = eng::text::format("{0} / {1}", {r.m_Num, r.m_MaxNum});
  return Dump("ROOM_DATA").line("RoomID", r.m_ID).line("RoomNum", seats).text();
}

std::string ToString(const MainScriptInfo& r) {
  Dump d("MAIN_SCRIPT_INFO");
  d.line("scriptName", r.m_MainScriptName).line("scriptTime", r.m_MainScriptFrame);
  return d.line("scriptScene", r.m_MainScriptSceneID).text();
}

std::string ToString(const PlayerInfo& r) {
  Dump d("PLAYER_INFO");
  d.line("playerID", r.m_PlayerID).line("userName", r.m_UserName).line("gunID", r.m_GunID).line("bet", r.m_Bet);
  d.line("focusFish", r.m_SetLastFishID).line("money", r.m_Money).line("credit", r.m_Credit);
  return d.line("winTotal", r.m_WinTotal).line("rushOdds", r.m_RushTotalOdds).text();
}

std::string ToString(const GameInfo& r) {
  Dump d("GAME_INFO");
  d.line("room", r.m_iRoomID).line("maxPlayers", r.m_iPlayerMax).line("localPlayerID", r.m_iPlayerID);
  d.block(ToString(r.m_vecMainScript)).block(ToString(r.m_vecPlayerInfo));
  return d.list("deathFishes", r.m_vecDeathFishSID).text();
}

std::string ToString(const ShootReq& r) { return dumpShot("SHOOT_REQ", "fishSID", r); }
std::string ToString(const BulletInfo& r) { return dumpShot("BULLET_INFO", "fish", r); }

std::string ToString(const BlastReq& r, HitData::Form form) {
  Dump d("BLAST_REQ");
  d.code(r.m_BulletCode).list("fishes", r.m_vecFishSID);
  return d.hit(r.m_Hit, form).unended();
}

std::string ToString(const DieResult& r) {
  return Dump("DIE_RESULT").line("fishOdds", r.m_FishNowOdds).line("fishSID", r.m_FishSID).text();
}

std::string ToString(const BlastResultInfo& r, HitData::Form form) {
  Dump d("BLAST_RESULT_REQ");
  d.code(r.m_BulletCode).line("bet", r.m_Bet).line("playerState", r.m_PlayerState).line("rushTime", r.m_RushTime);
  d.line("rushOdds", r.m_RushOdds).hit(r.m_Hit, form);
  return d.block(ToString(r.m_DieResultList)).text();
}

std::string ToString(const SupplyFishInfo& r) {
  Dump d("SUPPLY_FISH_INFO");
  d.line("moveType", r.m_MoveType).line("pathType", r.m_PathType).line("pathSpeed", r.m_PathSpeed);
  d.line("fish ID", r.m_FishID).line("fish SID", r.m_FishSID).line("startTime", r.m_StartTime);
  d.line("fishCount", r.m_FishCount).line("fishInterval", r.m_FishInterval);
  d.line("start X", r.m_StartX).line("start Y", r.m_StartY);
  return d.line("direction X", r.m_StartDirX).line("direction Y", r.m_StartDirY).unended();
}

}  // namespace fish
