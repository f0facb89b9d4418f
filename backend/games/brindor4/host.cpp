#include "backend/fish/host.h"

#include "awards.h"
#include "events.h"

namespace backend::brindor4 {
namespace {

using namespace ::fish;
using namespace Brindor4::Network;
using Brindor4::Network::BlastReq;
using Brindor4::Network::ShootReq;

class Host : public fish::HostOf<Table> {
 public:
  using HostOf::HostOf;

  void joined() override { m_seat.reply(uint8_t(S2C_PROTOCOL::JOIN_LOBBY_COMPLETE), JOIN_ROOM_RESULT::SUCCESS); }

  void command(Message& in) override {
    using enum C2S_PROTOCOL;
    switch (C2S_PROTOCOL(in.type)) {
      case Theme_Setting_Req:
        return tellSettings();
      case EVENT_INFO_REQ:
        return m_seat.reply(uint8_t(S2C_PROTOCOL::EVENT_INFO_ACK), JOIN_ROOM_RESULT::SUCCESS,
                            ownTable() ? ownTable()->eventRecord() : EventSettingPacket{});
      case Game_Setting_Req:
        in.read<GameSettingReq>();
        if (const MatchResult result = seatAt({}); result != MatchResult::JOIN_ROOM_SUCCESS)
          return m_seat.reply(uint8_t(S2C_PROTOCOL::Game_Setting_Ack), result);
        return table()->welcome(m_seat);
      case Shoot_Req:
        if (const auto shot = in.read<ShootReq>(); table()) table()->shoot(table()->gunnerAt(m_seat), commonOf(shot));
        return;
      case Blast_Req:
        if (const auto blast = in.read<BlastReq>(); table())
          table()->blast(table()->gunnerAt(m_seat),
                         {blast.shootCode, blast.fishdUniqueIds, {blast.syncVec.x, blast.syncVec.y}});
        return;
      case Blast_Wheel_Start_Req:
        if (const auto wish = in.read<BlastWheelStartReq>(); wheel() && wish.shootCode == wheel()->code())
          wheel()->asked();
        return;
      case Blast_Wheel_End_Req:
        if (in.read<int32_t>(); wheel()) wheel()->end();
        return;
      case Debug_Cheat_Key:
        return cheat(in.read<DebugCheayKeyReq>());
      default:
        if (ownTable() && ownTable()->event()) ownTable()->event()->command(m_seat, in);
    }
  }

  std::optional<Frame> nextRequest() override {
    if (!table()) return frameOf(uint8_t(C2S_PROTOCOL::Game_Setting_Req), GameSettingReq{});
    if (wheel() && wheel()->isSpinning())
      return frameOf(uint8_t(C2S_PROTOCOL::Blast_Wheel_End_Req), wheel()->code() + 1);
    if (wheel())
      return frameOf(uint8_t(C2S_PROTOCOL::Blast_Wheel_Start_Req),
                     BlastWheelStartReq{wheel()->code(), wheel()->bet, int16_t(wheel()->crab())});
    if (TableEvent* event = ownTable()->event())
      if (auto wish = event->nextRequest(m_seat)) return wish;
    return HostOf::nextRequest();
  }

 protected:
  Frame frame(const ::fish::ShootReq& shot) const override {
    const bool isLocked = shot.m_FishSID >= 0;
    const NetVector at = NetVector::Of({float(shot.m_tapX), float(shot.m_tapY)});
    return frameOf(
        uint8_t(C2S_PROTOCOL::Shoot_Req),
        ShootReq{shot.m_BulletCode, shot.m_Bet, isLocked ? NetVector() : at, isLocked ? shot.m_FishSID : int16_t(0)});
  }
  Frame frame(const ::fish::BlastReq& blast) const override {
    BlastReq own{blast.m_BulletCode, blast.m_vecFishSID, {}, table()->gunnerAt(m_seat).bet, {}};
    for (const int16_t fish : own.fishdUniqueIds) own.fishes.push_back(int16_t(table()->school.fish(fish).info.Kind));
    return frameOf(uint8_t(C2S_PROTOCOL::Blast_Req), own);
  }

 private:
  Table* ownTable() const { return static_cast<Table*>(table()); }

  void cheat(DebugCheayKeyReq key) {  // the keys of the testers' panel
    static const std::map<int8_t, std::string> kWishes{{1, "level"},      {3, "god"},        {4, "tuktukwin"},
                                                       {5, "grand"},      {6, "major"},      {7, "minor"},
                                                       {8, "full grand"}, {9, "full major"}, {10, "full minor"}};
    if (!table()) return;
    if (key.code == 2) return ownTable()->toggleEvent();
    if (key.code == 11) return ownTable()->changeEvent(EventType(key.value));
    const auto wish = kWishes.find(key.code);
    if (wish == kWishes.end()) return;
    m_seat.wish = wish->second;
    table()->serveWish(table()->gunnerAt(m_seat));
  }

  fish::WheelBonus* wheel() const {  // that their player has and that still turns
    auto* own = table() ? dynamic_cast<fish::WheelBonus*>(table()->gunnerAt(m_seat).bonus.get()) : nullptr;
    return own && !own->isOver ? own : nullptr;
  }

  static ::fish::ShootReq commonOf(const ShootReq& shot) {
    const Vec2 at = shot.syncVec.place();
    return {shot.shootCode, shot.bet, int16_t(at.x), int16_t(at.y), shot.syncId};
  }

  void tellSettings() {
    const ThemeSetting common = fish::FishTable::settings(Table::rules, m_seat.theme());
    ThemeSettingPacket settings{.ratio = common.m_iRatio,
                                .maxGate = int32_t(m_seat.theme().limits.maxGate),
                                .minGate = common.m_iMinGate,
                                .betTable = common.m_vecBetTable,
                                .gunFireRateTable = {6, 3, 4}};
    for (const OddsRange& odds : Table::rules.odds) settings.oddsTable.push_back({odds});
    m_seat.reply(uint8_t(S2C_PROTOCOL::Theme_Setting_Ack), JOIN_ROOM_RESULT::SUCCESS, settings);
  }
};

const bool isHosted =
    addGame({.name = "PX_Cadrowin",
             .kind = "Fish",
             .themes = {{"PX_Cadrowin_01", {.minBet = 10, .maxBet = 1000}}},
             .deals = {"boss",          "level",     "bomb",       "laser",         "drill",     "hammer", "wheel",
                       "electric",      "taco",      "crab",       "crystal",       "crocodile", "turtle", "firedragon",
                       "thunderdragon", "mermaid",   "phoenix",    "reddragon",     "jackpot",   "xmas",   "god",
                       "tuktuk",        "tuktukwin", "dragonboat", "dragonboatwin", "egg",       "puzzle"},
             .countsRepeats = true,
             .host = hostOf<Host>,
             .title = "Brindor 4"});

}  // namespace
}  // namespace backend::brindor4
