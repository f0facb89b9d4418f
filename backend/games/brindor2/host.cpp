#include "backend/fish/host.h"

#include "games/fish/brindor2/rules/cheats.h"
#include "table.h"

namespace backend::brindor2 {
namespace {

using namespace BD2;
using enum U2G;

class Host : public fish::HostOf<Table> {
 public:
  using HostOf::HostOf;

  void joined() override {
    pX06_ThemeSettings theme{fish::FishTable::settings(Table::rules, m_seat.theme())};
    theme.m_iMaxGate = int32_t(m_seat.theme().limits.maxGate);
    m_seat.reply(uint8_t(G2U::BRINDOR2_G2U_JOIN_LOBBY_COMPLETE), 0, theme);
  }

  void command(Message& in) override {
    if (in.type == uint8_t(BRINDOR2_U2G_GAME_INFO_REQ)) {
      if (seatAt({}) != ::fish::MatchResult::JOIN_ROOM_SUCCESS)
        return m_seat.reply(uint8_t(G2U::BRINDOR2_G2U_GAME_INFO_ACK), int32_t(PLAYER_JOINROOM_ALREADY_IN_ROOM));
      return table()->welcome(m_seat);
    }
    if (in.type == uint8_t(BRINDOR2_U2G_SHOOT_REQ)) {
      const auto request = in.read<ShootRequest>();
      if (!table()) return;
      table()->shoot(gunner(), own().shotOf(gunner().chair, request.shot));
      if (request.shot.m_cBulletProperty > TARGETED) own().acknowledge(gunner(), request.shot);
    } else if (in.type == uint8_t(BRINDOR2_U2G_CHEAT_REQ)) {
      const auto item = size_t(in.read<int32_t>()) - 1;
      if (item < kCheatItems.size()) m_seat.wish = kCheatItems[item].deal;
    } else if (in.type == uint8_t(BRINDOR2_U2G_BLAST_REQ)) {
      const auto request = in.read<BlastRequest>();
      if (!table() || !request.isValid()) return;
      BlastReq blast{.m_BulletCode = own().codeOf(gunner().chair, request.m_cBulletType, request.m_iBulletID)};
      for (const pX06_HitFishInfo& fish : request.m_vecHitFishInfo)
        blast.m_vecFishSID.push_back(int16_t(fish.m_vIredSerialID));
      if (!request.m_vecHitFishInfo.empty()) blast.m_Hit.m_BulletX = request.m_vecHitFishInfo[0].m_vIredIndexID;
      table()->blast(gunner(), blast);
    }
  }

  std::optional<Frame> nextRequest() override {
    return table() ? HostOf::nextRequest() : frameOf(uint8_t(BRINDOR2_U2G_GAME_INFO_REQ));
  }

 protected:
  Frame frame(const ShootReq& shot) const override {
    return frameOf(uint8_t(BRINDOR2_U2G_SHOOT_REQ), ShootRequest{own().bulletOf(shot)});
  }
  Frame frame(const BlastReq& blast) const override {
    const ::fish::BulletParts parts = ::fish::BulletHelper::Decode(blast.m_BulletCode);
    BlastRequest request{int8_t(parts.player), own().bulletIDOf(blast.m_BulletCode), int8_t(parts.bullet), {}};
    for (const int16_t sid : blast.m_vecFishSID)
      request.m_vecHitFishInfo.push_back(
          {.m_vIredIndexID = int32_t(own().school.fish(sid).info.Kind), .m_vIredSerialID = sid});
    return frameOf(uint8_t(BRINDOR2_U2G_BLAST_REQ), request);
  }

 private:
  Table& own() const { return static_cast<Table&>(*table()); }
  fish::Gunner& gunner() const { return table()->gunnerAt(m_seat); }
};

const bool isHosted =
    addGame({.name = "PX_Brindor2",
             .kind = "Fish",
             .themes = {{"PX_Brindor2_01", {.minBet = 10, .maxBet = 1000}}},
             .deals = {"boss", "dragon", "bomb", "electric", "drill", "wind", "chain", "flame", "level"},
             .countsRepeats = true,
             .host = hostOf<Host>,
             .title = "Brindor 2"});

}  // namespace
}  // namespace backend::brindor2
