/*
 * Draws a chain of caught fish for each player who has the weapon, and keeps asking for the next
 * one. begin() hangs the carrier on a new chain. When a link of the local player's has settled,
 * sendChainBlastReq() names the ordinary fish well inside the field; the result comes back through
 * goOn(), which links the catch and so leads to the next request. lastStage() or close() collects
 * the chained fish and recycles the chain.
 */
#include "games/fish/brindor2/weapons/chain_lightning.h"

#include <algorithm>

REGISTER_COMPONENT(BD2::BD2_ChainLightningHnd)
REGISTER_COMPONENT(BD2::BD2_ChainCtrl)

namespace BD2 {

void BD2_ChainLightningHnd::init(Vec2 stPos, bool isMyFort) {
  clear();
  m_v3FirstStPos = stPos;
  m_bIsMyFort = isMyFort;
}

void BD2_ChainLightningHnd::draw(Vec2 from, Vec2 marker) {
  m_goLightning->setPos(vec3(from));
  m_goLightning->setAngles({0, 0, UpAngle(marker - from)});
  m_goLightning->setSize({m_goLightning->size().x, Length(marker - from)});
  m_marker->setPos(vec3(marker));
  m_marker->setAngles({0, 0, m_Camera->upright()});
}

static bool isThere(const Ref<FishBase>& fish) { return fish && fish->isSpawned(); }

// Any fish of the chain may stop the pulled one, not just the last. With radii of 60 and 40 they
// touch at a distance of 100.
bool BD2_ChainLightningHnd::touches(const moveFish& next, Vec2 at) const {
  return std::ranges::any_of(m_vecChainFish, [&](const moveFish& linked) {
    return isThere(linked.fish) && Length(linked.fish->position() - at) <= linked.lightningR + next.lightningR;
  });
}

void BD2_ChainLightningHnd::join(const moveFish& next) {
  m_vecChainFish.push_back(next);
  m_moveFish = {};
  m_goLightning->setActive(false);
  m_marker->setActive(false);
}

// One link is made at a time. One still under way is joined where it stands and its routine
// stopped, so its `linked` is never called: of several calls in a row, the last one reports.
void BD2_ChainLightningHnd::showChain(FishBase& fish, Callback<void()> linked) {
  if (m_moveFish.fish) join(moveFish(m_moveFish));
  m_linking.stop();
  fish.ApplyEffect(ENUM_FISH_EFFECT_TYPE::LIGHTING);
  m_moveFish = {fish, fish.reach()};
  m_linking = start(link(m_moveFish, std::move(linked)));
}

// `next` comes by value because join() clears m_moveFish while the routine goes on. If the
// previous fish has gone, the bolt starts from the point before the fort, as for the first.
Routine BD2_ChainLightningHnd::link(moveFish next, Callback<void()> linked) {
  constexpr float DEF_CHAIN_TO_TIME = 0.5f, DEF_CHAIN_RETURN_V = 200, DEF_MOVE_OK_WAIT_TIME = 2;
  const bool isFirst = m_vecChainFish.empty() || !isThere(m_vecChainFish.back().fish);
  const Vec2 origin = isFirst ? m_v3FirstStPos : m_vecChainFish.back().fish->position();
  const Vec2 gap = next.fish->position() - origin, ahead = unit(gap);
  const Vec2 from = origin + ahead * (isFirst ? 0 : m_vecChainFish.back().lightningR);
  // The gap between the two rims. With 500 between the centres, a previous radius of 60 and a next
  // one of 40, it is 500 - 40 - 60 = 400, which the pull at 200 a second closes in two seconds.
  float way = Length(gap) - next.lightningR - Length(from - origin);
  m_txtNum->text = std::to_string(m_vecChainFish.size() + 1);
  m_goLightning->setActive(true);
  m_marker->setActive(true);
  if (!isFirst) {
    if (m_bIsMyFort) m_Sound->PlaySFX(Sfx::SFX_BONUS_ELECTRIC_LINK);
    for (float time = 0; time < DEF_CHAIN_TO_TIME; time += Clock::dt()) {
      draw(from, from + ahead * way * (time / DEF_CHAIN_TO_TIME));
      co_await frame();
    }
  }
  if (m_bIsMyFort) m_Sound->PlaySFX(Sfx::SFX_BONUS_ELECTRIC_END);
  for (; way > 0 && isThere(next.fish); way -= DEF_CHAIN_RETURN_V * Clock::dt()) {
    const Vec2 at = from + ahead * (way + next.lightningR);
    next.fish->transform()->setPos(vec3(at));
    draw(from, from + ahead * way);
    if (touches(next, at)) break;
    co_await frame();
  }
  join(next);
  if (!m_bIsMyFort) co_return;
  m_Sound->PlaySFX(OwnSfx::CHAIN_READY);
  co_await seconds(DEF_MOVE_OK_WAIT_TIME);
  if (linked) linked();
}

void BD2_ChainLightningHnd::showChainFishDie() {
  // The fish of an unfinished link is not in the list yet. Without this it would be forgotten by
  // clear() and never collected.
  if (m_moveFish.fish) join(moveFish(m_moveFish));
  for (const moveFish& linked : m_vecChainFish)
    if (linked.fish) linked.fish->OnGet();
  clear();
}

void BD2_ChainLightningHnd::clear() {
  m_linking.stop();
  m_moveFish = {};
  m_vecChainFish.clear();
  m_goLightning->setActive(false);
  m_marker->setActive(false);
}

// --- the weapon

BD2_ChainCtrl::BD2_ChainCtrl() : SpecialWeapon("chain", BD2_FortCtrl::LOCK_CHAIN, Sfx::SFX_BONUS_ELECTRIC_TITLE) {}

void BD2_ChainCtrl::begin(Info& info) {
  constexpr float kBeforeTheFort = 190;
  const Fort& fort = forts().GetFort(info.playerID);
  const Vec2 at = fort.position() + Vec2{0, kBeforeTheFort * ViewOf(info.playerID)};
  recycle(info.playerID);
  Ref<BD2_ChainLightningHnd>& chain = m_chains[size_t(info.playerID)];
  chain = stage().effects->Create("chain", {}).get<BD2_ChainLightningHnd>();
  chain->init(at, isLocal(info.playerID));
  // The callback keeps the code, not `info`: the weapon may have ended by the time it runs, and
  // sendChainBlastReq() then finds nothing and stops.
  chain->showChain(*info.fish, {this, [this, code = info.code] { sendChainBlastReq(code); }});
}

void BD2_ChainCtrl::sendChainBlastReq(int32_t code) {
  constexpr Vec2 kWellInside{468, 220};
  if (!find(code)) return;
  std::vector<int16_t> fishes;
  for (const FishBase* fish : forts().fishes().GetFishInScene()) {
    const Vec2 at = fish->position();
    if (!IsOrdinary(fish->rank()) || std::abs(at.x) > kWellInside.x || std::abs(at.y) > kWellInside.y) continue;
    fishes.push_back(int16_t(fish->Info().SID));
  }
  attack(code, fishes);
}

// With nothing caught there is no link that could call `next`, so the local player's request goes
// out from here; else the weapon would stand still.
void BD2_ChainCtrl::goOn(const Info& info, const std::vector<FishBase*>& caught) {
  const Callback<void()> next{this, [this, code = info.code] { sendChainBlastReq(code); }};
  for (FishBase* fish : caught) m_chains[size_t(info.playerID)]->showChain(*fish, next);  // the last one tells
  if (caught.empty() && isLocal(info.playerID)) tween::call(this, 0, next);               // it can't be shown
}

void BD2_ChainCtrl::lastStage(const Info& info, const BlastResultInfo& blast) {
  SpecialWeapon::lastStage(info, blast);
  for (FishBase* fish : caughtBy(blast)) m_chains[size_t(info.playerID)]->showChain(*fish, {});
  m_chains[size_t(info.playerID)]->showChainFishDie();
  recycle(info.playerID);
}

void BD2_ChainCtrl::close(const Info& info) {
  m_chains[size_t(info.playerID)]->showChainFishDie();
  recycle(info.playerID);
}

void BD2_ChainCtrl::recycle(int32_t player) {
  if (const Ref<BD2_ChainLightningHnd> chain = std::exchange(m_chains[size_t(player)], {}))
    stage().effects->Recycle(chain->object());
}

}  // namespace BD2
