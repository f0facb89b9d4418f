#include "table.h"

#include "awards.h"
#include "engine/assets/folder.h"
#include "events.h"
#include "games/fish/brindor4/rules/level_fish.h"
#include "games/fish/brindor4/rules/weapons.h"
#include "games/fish/common/rules/arena_turn.h"

namespace backend::brindor4 {

using namespace fish;
using namespace Brindor4;
using enum FishType;
using enum Network::S2C_PROTOCOL;
using ::fish::LevelInfo;

namespace {

constexpr int32_t kOk = 0;

std::vector<::fish::FishPlan> readLevel(std::string_view folder, const std::string& script) {
  return ReadLevel(eng::assets::fileIn(folder, "levels/" + script + ".json"));
}

// Who comes, by the level's scene, and the number that the clients know it by.
struct Boss {
  FishType type;
  int8_t resource;
};
constexpr Boss kBosses[] = {{MERMAID, 7},       {KRAKEN_TACO, 0},    {KRAKEN_TURTLE, 4},  {KRAKEN_CRAB, 1},
                            {KRAKEN_DRAGON, 5}, {KRAKEN_CRYSTAL, 2}, {THUNDER_DRAGON, 6}, {KRAKEN_CROCODILE, 3},
                            {MERMAID, 7},       {KRAKEN_PHOENIX, 8}, {KRAKEN_TURTLE, 4},  {RED_DRAGON, 9}};
const Boss& bossOf(const Level& level) { return kBosses[level.scene]; }

}  // namespace

const FishTable::Rules Table::rules{
    .levels = {{"BD4_A0", 180, 0},
               {"BD4_K0", 120, 1},
               {"BD4_A1", 180, 2},
               {"BD4_K1", 120, 3},
               {"BD4_A2", 180, 4},
               {"BD4_K2", 120, 5},
               {"BD4_A3", 180, 6},
               {"BD4_K3", 120, 7},
               {"BD4_A4", 180, 8},
               {"BD4_K4", 120, 9},
               {"BD4_A5", 180, 10},
               {"BD4_K5", 120, 11}},
    // clang-format off
    .odds = {{2, 2}, {3, 3}, {4, 4}, {5, 5}, {6, 6}, {7, 7}, {8, 8}, {9, 9}, {10, 10}, {12, 12}, {15, 15}, {18, 18}, {20, 20},
             {10, 30}, {10, 30}, {10, 30}, {50, 100}, {50, 100}, {50, 100}, {20, 60}, {30, 100}, {100, 100}, {100, 300},
             {100, 500}, {100, 500}, {100, 500}, {100, 500}, {100, 250}, {100, 250}, {100, 400}, {}, {}, {}, {}, {}, {}, {100, 500},
             {20, 200}, {20, 200}, {20, 200}, {20, 200}, {30, 100}, {30, 100}, {30, 100}, {100, 500}, {30, 100}, {30, 100}, {30, 100}},
    // clang-format on
    .baits = {{"win", kind(SEATURTLE)},
              {"big", kind(HUMPBACKWHALE)},
              {"boss", kind(KRAKEN_DRAGON)},
              {"bomb", kind(CRAB_BOMB)},
              {"laser", kind(CRAB_LASER)},
              {"drill", kind(CRAB_DRILL)},
              {"hammer", kind(CRAB_RAYTHEON)},
              {"wheel", kind(CRAB_WHEEL)},
              {"electric", kind(ELECTRIC_JELLYFISH)},
              {"taco", kind(KRAKEN_TACO)},
              {"crab", kind(KRAKEN_CRAB)},
              {"crystal", kind(KRAKEN_CRYSTAL)},
              {"crocodile", kind(KRAKEN_CROCODILE)},
              {"turtle", kind(KRAKEN_TURTLE)},
              {"firedragon", kind(KRAKEN_DRAGON)},
              {"thunderdragon", kind(THUNDER_DRAGON)},
              {"mermaid", kind(MERMAID)},
              {"phoenix", kind(KRAKEN_PHOENIX)},
              {"reddragon", kind(RED_DRAGON)},
              {"xmas", kind(CHRISTMAS_FISH)},
              {"god", kind(GOD_OF_WEALTH_FISH)},
              {"tuktuk", kind(PARTY_TUK_TUK)},
              {"tuktukwin", kind(PARTY_TUK_TUK)},
              {"dragonboat", kind(DRAGON_BOAT_FISH)},
              {"dragonboatwin", kind(DRAGON_BOAT_FISH)}},
    .plainCannon = Brindor4::Player::Fast,
    .beamCannon = Brindor4::Player::Focused,
    .flame = -1,
    .picksTables = [](const Theme&) { return false; },
    .otherBeam = Brindor4::Player::Lightning,
    .sea = {.kinds = kKinds, .paths = {.logTag = "[TM]", .field = kField}, .read = &readLevel},
    .pays = 0.94};  // its awards seldom find as many fish as they could take

std::unique_ptr<Bonus> Table::bonusOf(Gunner& gunner, const Fish& fish, int32_t) {
  return awardCarriedBy(fish, *this, gunner);
}

int32_t Table::serialOfBonus(const BlastResultInfo& result) const {
  return ::fish::BulletHelper::Decode(Award::CodeOf(result.m_BulletCode, 0, result.m_DieResultList.front().m_FishSID))
      .serial;
}

int32_t Table::drawOdds(const Fish& fish) {
  const TableEvent* bringer = bringerOf(fish);
  const std::optional<int32_t> risen = bringer ? bringer->oddsOf(fish) : std::nullopt;
  return risen ? *risen : FishTable::drawOdds(fish);
}

void Table::tellWheel(const Network::BlastWheelStartAck& outcome) {
  broadcast(uint8_t(Blast_Wheel_Start_Ack), kOk, outcome);
}

void Table::changeCannon(Gunner& guest) {
  static const std::vector<int32_t> kChoices{Brindor4::Player::Fast, Brindor4::Player::Fast,
                                             Brindor4::Player::Lightning, Brindor4::Player::Focused};
  if (happens(chance(), 0.4)) guest.cannon = oneOf(chance(), kChoices);
}

// --- its records

LevelInfo Table::levelInfo() const {
  const Level& shown = isPlaying() ? level() : nextLevel();
  return {.m_MainScriptName = isPlaying() ? shown.name : std::string(LevelInfo::kPause),
          .m_MainScriptFrame = int32_t(timeOfLevel() * 1000),
          .m_MainScriptSceneID = int8_t(shown.scene),
          .m_FishLevelID = int8_t(shown.scene / 2),
          .m_BossLevelID = bossOf(shown).resource};
}

void Table::welcome(Seat& seat) {
  const ::fish::GameInfo game = gameInfo(seat);
  Network::GameSettingPacket setting{.roomId = game.m_iRoomID,
                                     .numOfPlayer = game.m_iPlayerMax,
                                     .localPlayerId = game.m_iPlayerID,
                                     .levelInfos = {levelInfo()}};
  for (int8_t chair = 0; chair < chairs(); ++chair) setting.playerInfos.push_back({.m_PlayerID = chair});
  for (const ::fish::PlayerInfo& player : game.m_vecPlayerInfo) setting.playerInfos[size_t(player.m_PlayerID)] = player;
  seat.reply(uint8_t(Game_Setting_Ack), kOk, setting);
  if (m_event) seat.reply(uint8_t(EVENT_INFO_ACK), kOk, eventRecord());
}

void Table::tellScripts() { broadcast(uint8_t(Broadcast_Level), kOk, std::vector{levelInfo()}); }

void Table::tellShots(const std::vector<::fish::BulletInfo>& shots) {
  std::vector<Network::ShootResult> all;
  for (const ::fish::BulletInfo& shot : shots)
    all.push_back({{shot.m_BulletCode, shot.m_Bet, Network::NetVector::Of({float(shot.m_tapX), float(shot.m_tapY)}),
                    std::max<int16_t>(0, shot.m_FishSID)}});
  broadcast(uint8_t(Broadcast_Shoot), kOk, all);
}

Network::BlastResult Table::recordOf(const BlastResultInfo& result) const {
  return {result.m_BulletCode,
          result.m_Bet,
          result.m_PlayerState,
          result.m_RushTime,
          result.m_RushOdds,
          result.m_DieResultList,
          m_event ? m_event->dropped(result.m_BulletCode) : std::vector<Network::DropItemResult>(),
          {result.m_Hit.m_BulletX, result.m_Hit.m_BulletY}};
}

void Table::tellBlasts(const std::vector<BlastResultInfo>& results) {
  std::vector<Network::BlastResult> all;
  for (const BlastResultInfo& result : results) all.push_back(recordOf(result));
  broadcast(uint8_t(Broadcast_Blast), kOk, all);
}

void Table::tellResult(Gunner& gunner, const BlastResultInfo& result) {
  gunner.seat->reply(uint8_t(Blast_Ack), kOk, recordOf(result));
}

void Table::tellRefusal(Gunner& gunner, const ::fish::ShootReq& shot, Refusal refusal, int32_t) {
  gunner.seat->reply(uint8_t(Charge_Failed), kOk,
                     Network::ChargeFailed{int32_t(refusal), shot.m_Bet, int32_t(gunner.purse->credit())});
}

// Great catches are everybody's talk.
void Table::kill(Fish& fish, int32_t odds, BlastResultInfo& result) {
  constexpr int32_t kGreat = 100, kShown = 4000;
  static const std::map<FishType, std::string> kNames{{MERMAID, "mermaid"},
                                                      {KRAKEN_TACO, "kraken"},
                                                      {KRAKEN_CRAB, "pearl_crab"},
                                                      {KRAKEN_CRYSTAL, "rose_lantern"},
                                                      {KRAKEN_CROCODILE, "jade_crocodile"},
                                                      {KRAKEN_TURTLE, "flame_turtle"},
                                                      {KRAKEN_DRAGON, "fire_dragon"},
                                                      {KRAKEN_PHOENIX, "phoenix"},
                                                      {THUNDER_DRAGON, "thunder_dragon"},
                                                      {RED_DRAGON, "red_dragon"}};
  const auto name = kNames.find(Own(fish.info.Kind));
  const auto player = players().find(::fish::BulletHelper::Decode(result.m_BulletCode).player);
  FishTable::kill(fish, odds, result);
  if (m_event && player != players().end()) m_event->caught(m_gunners.at(player->first), fish, odds, result);
  if (TableEvent* bringer = bringerOf(fish)) bringer->caughtItsOwn(fish, odds, result);
  if (odds < kGreat || name == kNames.end() || player == players().end()) return;
  broadcast(uint8_t(Broadcast_Message), kOk,
            Network::Brocaster{.priority = 1000 - odds,
                               .playerLabel = player->second.nickname,
                               .awardLabel = "id_word_" + name->second,  // each player reads it in their language
                               .odds = odds,
                               .win = odds * result.m_Bet,
                               .frequency = 1,
                               .duration = kShown});
}

// --- who sits here

void Table::entered(const Player& player) {
  FishTable::entered(player);
  tellOfPlayer(player, true);
}

void Table::left(const Player& player) {
  FishTable::left(player);
  tellOfPlayer(player, false);
}

void Table::tellOfPlayer(const Player& player, bool hasJoined) {
  const int64_t credit = player.purse->credit();
  broadcast(uint8_t(User_Join_Or_Leave), kOk,
            ::fish::JoinInfo{.playerID = int8_t(player.chair),
                             .userName = player.nickname,
                             .money = double(credit * theme().limits.ratio),
                             .credit = int32_t(std::min<int64_t>(credit, INT32_MAX)),
                             .status = int8_t(hasJoined)});
}

// --- fish that come besides those of the level

void Table::woke() {
  FishTable::woke();
  every(1, [this] { runEvents(); });
  every(1, [this] {
    if (isPlaying()) sendBosses();
  });
  every(40, [this] {
    if (isPlaying() && level().scene % 2 == 0) sendSeasonal();
  });
}

void Table::send(const ::fish::SupplySpecificFishInfo& info, int keptFor) {
  school.add(SteeringFish(info, [this] { return ::fish::ArenaTurn(school.time()); }), keptFor);
  broadcast(uint8_t(SUPPLY_SPECIFIC_FISHES), kOk, std::vector{info});
}

static const SupplyPaths& pathsIn(const std::string& folder) {
  static const SupplyPaths paths = [&folder] {
    SupplyPaths all;
    for (const std::string name : {"AI_24", "AI_25", "AI_41", "AI_DEALS"})
      all.Load(name, eng::assets::fileIn(folder, "levels/" + name + ".json"));
    return all;
  }();
  return paths;
}

int32_t Table::send(const std::string& path, Kind fish, double ahead, int keptFor, std::optional<Risen> risen) {
  const ::fish::SupplyPathFishInfo info{path, int32_t(fish), school.freeSID(), int32_t((timeOfLevel() + ahead) * 1000)};
  school.add({pathsIn(game().assets).Fish(info).value(), nullptr}, keptFor);
  if (risen)
    broadcast(uint8_t(SUPPLY_ODDS_FISH), kOk, std::vector{Network::OddsFishData{info, risen->odds, risen->level}});
  else
    broadcast(uint8_t(SUPPLY_PATH_FISHES), kOk, std::vector{info});
  return info.fishSID;
}

// Baits swim across the middle. They have set out before, because a client's clock may be behind.
void Table::supply(Kind fish, const School::Way&, int keptFor) {
  constexpr double kBefore = 1.3;
  if (kKinds[fish] == ::fish::Rank::Event) {
    open(size_t(std::ranges::find(eventPlans(), Network::EventOf(Own(fish)), &EventPlan::type) - eventPlans().begin()));
    return m_event->sendFish(keptFor);
  }
  if (fish != kind(KRAKEN_TACO)) {
    send("AI_DEALS_Path_1", fish, -kBefore, keptFor);
    return;
  }
  send({.fish = {.m_FishID = int16_t(fish),
                 .m_FishSID = int16_t(school.freeSID()),
                 .m_StartTime = int32_t((timeOfLevel() - kBefore) * 1000),
                 .m_FishCount = 1}},
       keptFor);
}

// The New Year's dancers and the masks of Halloween.
void Table::sendSeasonal() {
  static const std::vector<FishType> kSeason{DANCE_LION_RED, DANCE_LION_BLUE, DANCE_LION_YELLOW,
                                             HALLOWEEN_RED,  HALLOWEEN_BLUE,  HALLOWEEN_PURPLE};
  send("AI_41_Path_" + std::to_string(between(chance(), 1, 4)), kind(oneOf(chance(), kSeason)), 1);
}

void Table::sendBosses() {
  constexpr double kFirst = 8, kAhead = 1, kLastEnds = 30;
  const bool isKings = level().scene % 2 != 0;
  const FishType boss = bossOf(level()).type;
  const double every = !isKings ? 50 : boss == KRAKEN_TACO ? 5 : 30;
  if (timeOfLevel() < kFirst + m_sent * every || timeOfLevel() > level().seconds - kLastEnds) return;
  const int number = m_sent++;
  if (boss == KRAKEN_CRAB || boss == KRAKEN_CRYSTAL) {
    send((boss == KRAKEN_CRAB ? "AI_24_Path_" : "AI_25_Path_") + std::to_string(between(chance(), 1, 4)), kind(boss),
         kAhead);
    return;
  }
  const bool flies = boss != KRAKEN_TURTLE && boss != KRAKEN_CROCODILE;
  const int16_t side = happens(chance(), 0.5) ? 1 : -1;
  send({.fish = {.m_FishID = int16_t(boss),
                 .m_FishSID = int16_t(school.freeSID()),
                 .m_StartTime = int32_t((timeOfLevel() + kAhead) * 1000),
                 .m_FishCount = 1,
                 .m_FishInterval = int8_t(boss == KRAKEN_TACO ? number % 6 : roll(chance(), 100)),
                 .m_StartX = int16_t(flies ? 0 : side * 1000),
                 .m_StartY = int16_t(flies ? 0 : between(chance(), -300, 300))}});
}

// --- the timed events, one after the other

Table::Table(Site site) : FishTable(std::move(site), rules) {}
Table::~Table() = default;

Network::EventSettingPacket Table::eventRecord() const {
  return m_event ? Network::EventSettingPacket{uint32_t(eventPlans()[m_plan].type), m_opened, 1}
                 : Network::EventSettingPacket{};
}

TableEvent* Table::bringerOf(const Fish& fish) const {
  if (m_event && m_event->brings(fish)) return m_event.get();
  const auto over = std::ranges::find_if(m_over, [&](const auto& each) { return each->brings(fish); });
  return over == m_over.end() ? nullptr : over->get();
}

void Table::levelBegins() {
  m_sent = 0;
  m_over.clear();
}

void Table::open(size_t plan) {
  constexpr double kRuns = 480;
  m_turnsAt = now() + kRuns;
  if (m_event && plan == m_plan) return;
  if (m_event) m_over.push_back(std::move(m_event));
  m_plan = plan;
  ++m_opened;
  m_event = eventPlans()[plan].open(*this);
  broadcast(uint8_t(EVENT_INFO_ACK), kOk, eventRecord());
}

void Table::changeEvent(Network::EventType type) {
  const auto plan = std::ranges::find(eventPlans(), type, &EventPlan::type);
  if (plan != eventPlans().end()) open(size_t(plan - eventPlans().begin()));
}

void Table::close() {
  constexpr double kRests = 120;
  Network::EventSettingPacket over = eventRecord();
  over.m_cOpen = 0;
  m_over.push_back(std::move(m_event));
  m_plan = (m_plan + 1) % eventPlans().size();
  m_turnsAt = now() + kRests;
  broadcast(uint8_t(EVENT_INFO_ACK), kOk, over);
}

void Table::runEvents() {
  if (eventPlans().empty()) return;
  if (now() >= m_turnsAt) m_event ? close() : open(m_plan);
  if (m_event && isPlaying()) m_event->tick();
}

// What an event brings can be dealt at any time.
void Table::grant(Gunner& gunner, const std::string& wish) {
  const auto& plans = eventPlans();
  const auto dealt =
      std::ranges::find_if(plans, [&](const EventPlan& each) { return std::ranges::count(each.deals, wish); });
  if (dealt == plans.end()) return;
  open(size_t(dealt - plans.begin()));
  m_event->grant(gunner, wish);
}

}  // namespace backend::brindor4
