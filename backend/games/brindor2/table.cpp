#include "table.h"

#include "bonuses.h"
#include "engine/assets/folder.h"
#include "games/fish/common/rules/bullet_code.h"

namespace backend::brindor2 {

using namespace fish;
using namespace BD2;
using enum G2U;

namespace {

constexpr int32_t kOk = 0, kMostWalls = 13;
constexpr int32_t kChain = 27, kWind = 28;                            // as baits, after the types
constexpr int32_t kAdded = 360, kVisitors = 400, kVisitorCount = 24;  // groups that are made to be added

std::shared_ptr<const PathTables> tables(std::string_view folder) {
  static const auto read = std::make_shared<const PathTables>(PathTables::Read(
      [&](const std::string& file) { return eng::assets::fileIn(folder, "stages/" + file + ".xml"); }));
  return read;
}

std::vector<::fish::FishPlan> readStage(std::string_view folder, const std::string& script) {
  return ControlManager(tables(folder)).SetMainGroup(std::stoi(script));
}

// Each sixth script is a king's, one after the other.
ScriptStatusID kingOf(const Level& level) {
  const int32_t number = std::stoi(level.script);
  return ScriptStatusID(number % 6 == 0 ? number / 6 : 0);
}

}  // namespace

const FishTable::Rules Table::rules{
    .levels = {{"1", 180, 0},
               {"2", 180, 1},
               {"18", 100, 0},
               {"3", 180, 2},
               {"4", 180, 3},
               {"6", 100, 0},
               {"5", 180, 4},
               {"7", 180, 5},
               {"12", 100, 0},
               {"8", 180, 0},
               {"9", 180, 2},
               {"24", 100, 0}},
    // clang-format off
    .odds = {{2, 2}, {3, 3}, {4, 4}, {5, 5}, {6, 6}, {7, 7}, {8, 8}, {9, 9}, {10, 10}, {12, 12}, {15, 15}, {18, 18}, {20, 20},
             {10, 30}, {10, 30}, {10, 30}, {20, 60}, {30, 100}, {100, 200}, {100, 500}, {100, 500}, {100, 500}, {100, 500}, {100, 500},
             {20, 20}, {20, 20}, {20, 20}},
    // clang-format on
    .baits = {{"bomb", Kind(super_bomb_crab_24)},
              {"electric", Kind(laser_crab_25)},
              {"drill", Kind(drill_crab_26)},
              {"chain", Kind(kChain)},
              {"wind", Kind(kWind)},
              {"win", Kind(turtle_10)},
              {"big", Kind(killer_whale_17)},
              {"boss", Kind(super_lantern_21)},
              {"dragon", Kind(dragon_23)}},
    .plainCannon = SPEED,
    .beamCannon = TARGETED,
    .flame = FIRE,
    .picksTables = [](const Theme&) { return false; },
    .sea = {.kinds = kKinds, .paths = {.field = kField}, .read = &readStage}};

Table::Table(Site site) : FishTable(site, rules), m_paths(tables(site.game.assets)) { levelBegins(); }

void Table::levelBegins() {
  m_groups.clear();
  m_times.clear();
  m_paths.SetMainGroup(std::stoi(level().script));
}

Vec2 Table::muzzleOf(int chair) const { return BarrelOf(chair); }

std::unique_ptr<Bonus> Table::bonusOf(Gunner& gunner, const Fish& fish, int32_t) {
  return bonusCarriedBy(fish, *this, gunner);
}

bool Table::isFairGame(const Fish& fish) const {
  return FishTable::isFairGame(fish) && featureOf(fish) == eFishKind::Normal;
}

bool Table::serves(const Fish& bait, Kind wanted) const {
  if (int32_t(wanted) == kChain) return featureOf(bait) == eFishKind::Chain_Lightning;
  return int32_t(wanted) == kWind ? featureOf(bait) == eFishKind::Flash_Fish : FishTable::serves(bait, wanted);
}

// The storm's stage has to be long enough for it.
std::unique_ptr<Bonus> Table::windfall(Gunner& gunner, const std::string& name) {
  constexpr double kLongest = 55;
  if (name.empty() ? !hasTimeFor(kLongest) : name != "flame") return nullptr;
  return std::make_unique<FlameBonus>(*this, gunner, FIRE, FlameBonus::Manner{.burns = 30});
}

// Whichever piece of the dragon is caught, all are.
void Table::kill(Fish& fish, int32_t odds, BlastResultInfo& result) {
  FishTable::kill(fish, odds, result);
  if (fish.info.Kind != Kind(dragon_23)) return;
  for (Fish* piece : school.onPathOf(fish)) piece->isDead = true;
}

// --- groups that come besides those of the script

void Table::addGroup(int32_t group, double secondsAgo, int keptFor) {
  const auto time = int32_t((timeOfLevel() - secondsAgo) * 1000);
  for (::fish::FishPlan& plan : m_paths.SetSchedule(group, float(time) * 0.001f)) {
    const auto& path = dynamic_cast<const TablePath&>(*plan.path);
    const bool isCompany = path.featureOf(plan.info.SID) != path.kind;  // of the one that carries the whirlwind
    school.add({std::move(plan), nullptr}, isCompany ? -1 : keptFor);
  }
  m_groups.push_back(group);
  m_times.push_back(time);
  pX06_MainScriptInfo told = script();
  told.m_iSubScriptID = {group};
  told.m_iSubScriptTimeRec = {time};
  broadcast(uint8_t(BRINDOR2_G2U_SCRIPT_UPDATE), int32_t(APPENDS), std::vector{told});
}

void Table::supply(Kind kind, const School::Way&, int keptFor) {
  constexpr double kClocksDiffer = 3;
  addGroup(kAdded + int32_t(kind), kClocksDiffer, keptFor);
}

void Table::entered(const Player& player) {
  FishTable::entered(player);
  m_special.erase(player.chair);
  m_hunted.erase(player.chair);
}

void Table::woke() {
  constexpr double kEvery = 17, kLastComes = 30;
  FishTable::woke();
  every(kEvery, [this] {
    if (isPlaying() && timeOfLevel() < level().seconds - kLastComes)
      addGroup(kVisitors + roll(chance(), kVisitorCount));
  });
}

// --- its records

pX06_MainScriptInfo Table::script() const {
  return {.m_iMainScriptID = isPlaying() ? std::stoi(level().script) : 0,
          .m_iMainScriptFrame = int32_t(timeOfLevel() * 1000),
          .m_iMainScriptSceneID = isPlaying() ? level().scene : nextLevel().scene,
          .m_cNowScriptState = isPlaying() ? kingOf(level()) : ScriptStatusID::Normal,
          .m_cNextScriptState = kingOf(nextLevel())};
}

static int32_t gunOf(const Gunner& gunner) {
  for (const int32_t special : {ELEC, DRILL, FIRE})
    if (gunner.bonus && gunner.bonus->takes(special)) return special;
  return gunner.cannon;
}

std::vector<::fish::PlayerInfo> Table::players() {
  std::vector<::fish::PlayerInfo> all = playerInfos();
  for (::fish::PlayerInfo& player : all) {
    player.m_GunID = int8_t(gunOf(m_gunners.at(player.m_PlayerID)));
    player.m_SetLastFishID = m_hunted.try_emplace(player.m_PlayerID, int8_t(dragon_23)).first->second;
  }
  return all;
}

void Table::welcome(Seat& seat) {
  pX06_MainScriptInfo stage = script();
  stage.m_iSubScriptID = m_groups;
  stage.m_iSubScriptTimeRec = m_times;
  const std::vector<int16_t> dead = school.dead();
  seat.reply(
      uint8_t(BRINDOR2_G2U_GAME_INFO_ACK), kOk,
      GameInfoAck{number(), chairs(), int8_t(playerAt(seat).chair), {stage}, players(), {dead.begin(), dead.end()}});
}

void Table::tellPlayers() { broadcast(uint8_t(BRINDOR2_G2U_PLAYER_UPDATE), kOk, players()); }

void Table::tellScripts() { broadcast(uint8_t(BRINDOR2_G2U_SCRIPT_UPDATE), int32_t(REPLACES), std::vector{script()}); }

int32_t Table::codeOf(int32_t chair, int32_t type, int32_t bulletID) {
  if (isSpecial(type)) {
    m_special[chair].m_iBulletID = bulletID;
    return BulletHelper::Code(chair, type, type, 0);
  }
  return BulletHelper::Code(chair, type, type, SerialOf(bulletID));
}

int32_t Table::bulletIDOf(int32_t bulletCode) const {
  const BulletParts parts = BulletHelper::Decode(bulletCode);
  if (parts.serial > 0) return BulletIDOf(number(), parts.player, (parts.serial - 1) % 1000);
  const auto special = m_special.find(parts.player);
  return parts.bullet == FIRE || special == m_special.end() ? 0 : special->second.m_iBulletID;
}

// From where a shot's aim is told.
static Vec2 originOf(int32_t chair, int32_t bulletType) { return bulletType == BOMB ? Vec2() : BarrelOf(chair); }

pX06_BulletInfo Table::bulletOf(const ShootReq& shot) const {
  const BulletParts parts = BulletHelper::Decode(shot.m_BulletCode);
  if (const auto special = m_special.find(parts.player); special != m_special.end() && parts.serial == 0)
    if (special->second.m_cBulletProperty == parts.bullet) return special->second;
  const float view = ViewOf(parts.player);
  const Vec2 aim = (Vec2{float(shot.m_tapX), float(shot.m_tapY)} - originOf(parts.player, parts.bullet)) * view;
  const Vec2 start = BarrelOf(parts.player) * view;
  const auto gunner = m_gunners.find(parts.player);  // none: he has just left
  const bool isWeapons = isSpecial(parts.bullet) && gunner != m_gunners.end() && gunner->second.bonus;
  return {.m_cPlayerID = int8_t(parts.player),
          .m_cGunID = int8_t(isWeapons ? gunOf(gunner->second) : parts.cannon),
          .m_iBet = shot.m_Bet,
          .m_vIredSerialID = shot.m_FishSID,
          .m_iLocationX = int32_t(aim.x),
          .m_iLocationY = int32_t(aim.y),
          .m_iBulletID = bulletIDOf(shot.m_BulletCode),
          .m_cBulletProperty = int8_t(parts.bullet),
          .m_iStartLocationX = int32_t(start.x),
          .m_iStartLocationY = int32_t(start.y),
          .m_cCrabUseNumber = int8_t(isWeapons ? gunner->second.bonus->attacks() : 0),
          .m_iCrabLastTimes = kMostWalls};
}

ShootReq Table::shotOf(int32_t chair, const pX06_BulletInfo& bullet) {
  if (isSpecial(bullet.m_cBulletProperty)) {
    m_special[chair] = bullet;
    m_special[chair].m_cPlayerID = int8_t(chair);
    m_special[chair].m_iCrabLastTimes = bullet.m_cCrabUseNumber;
  }
  const Vec2 tap = originOf(chair, bullet.m_cBulletProperty) +
                   Vec2{float(bullet.m_iLocationX), float(bullet.m_iLocationY)} * ViewOf(chair);
  return {codeOf(chair, bullet.m_cBulletProperty, bullet.m_iBulletID), bullet.m_iBet, int16_t(tap.x), int16_t(tap.y),
          int16_t(bullet.m_vIredSerialID)};
}

void Table::acknowledge(Gunner& gunner, pX06_BulletInfo bullet) {
  if (bullet.m_cBulletProperty == DRILL)
    bullet.m_iCrabLastTimes = std::min<int32_t>(bullet.m_cCrabUseNumber, kMostWalls);
  gunner.seat->reply(uint8_t(BRINDOR2_G2U_SHOOT_ACK), kOk, ShootAck{0, int32_t(gunner.purse->credit()), bullet});
}

void Table::charged(Gunner& gunner, const ShootReq& shot) {
  if (gunner.seat)
    gunner.seat->reply(uint8_t(BRINDOR2_G2U_SHOOT_ACK), kOk,
                       ShootAck{shot.m_Bet, int32_t(gunner.purse->credit()), bulletOf(shot)});
}

void Table::tellRefusal(Gunner& gunner, const ShootReq& shot, Refusal refusal, int32_t) {
  const bool isGate = refusal == Refusal::BelowGate || refusal == Refusal::AboveGate;
  const EM_BET_ERROR reason = refusal == Refusal::NoCredit ? BET_RESULT_NOMONEY
                              : isGate                     ? BET_RESULT_GATE_LIMIT
                                                           : BET_RESULT_TOTAL_BET_LIMIT;
  gunner.seat->reply(
      uint8_t(BRINDOR2_G2U_CHARGE_FAILED), kOk,
      ::fish::ChargeFailed{reason, shot.m_Bet, int32_t(gunner.purse->credit()), bulletIDOf(shot.m_BulletCode)});
}

void Table::tellShots(const std::vector<BulletInfo>& shots) {
  std::vector<pX06_BulletInfo> all;
  for (const BulletInfo& shot : shots) {
    all.push_back(bulletOf(shot));
    if (const Fish* fish = school.find(shot.m_FishSID))
      m_hunted[BulletHelper::Decode(shot.m_BulletCode).player] = int8_t(fish->info.Kind);
  }
  broadcast(uint8_t(BRINDOR2_G2U_BULLET_UPDATE), kOk, all);
}

pX06_BlastResultInfo Table::resultOf(const BlastResultInfo& blast) const {
  const BulletParts parts = BulletHelper::Decode(blast.m_BulletCode);
  pX06_BlastResultInfo result{.m_cPlayerID = int8_t(parts.player),
                              .m_iBet = blast.m_Bet,
                              .m_iBulletID = bulletIDOf(blast.m_BulletCode),
                              .m_cBulletProperty = int8_t(parts.bullet),
                              .m_iPlayerState = blast.m_PlayerState,
                              .m_iRushTime = blast.m_RushTime,
                              .m_iRushOdds = blast.m_RushOdds};
  const bool isWounded = blast.m_Hit.m_BulletX == super_crab_20 && blast.m_DieResultList.empty();
  if (isWounded) result.m_vecDieFishInfo.push_back({super_crab_20, 0, 0, -1});
  for (const ::fish::DieResult& dead : blast.m_DieResultList)
    result.m_vecDieFishInfo.push_back({int32_t(school.fish(dead.m_FishSID).info.Kind), blast.m_Bet * dead.m_FishNowOdds,
                                       dead.m_FishNowOdds, dead.m_FishSID});
  return result;
}

void Table::tellResult(Gunner& gunner, const BlastResultInfo& result) {
  gunner.seat->reply(uint8_t(BRINDOR2_G2U_BLAST_ACK), kOk, resultOf(result));
}

void Table::tellBlasts(const std::vector<BlastResultInfo>& blasts) {
  std::vector<pX06_BlastResultInfo> all;
  for (const BlastResultInfo& blast : blasts) all.push_back(resultOf(blast));
  broadcast(uint8_t(BRINDOR2_G2U_BLAST_UPDATE), kOk, all);
}

}  // namespace backend::brindor2
