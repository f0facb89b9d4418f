#include "games/slots/common/must_hit/must_hit_jackpot.h"

#include "framework/game/bars/bar_host.h"
#include "framework/game/client/game_link.h"
#include "framework/game/core/ratio_ctrl.h"
#include "framework/game/jackpot/must_hit_jp_controller.h"
#include "framework/game/ui/number_animation.h"
#include "games/slots/common/seat/slot_bars.h"

REGISTER_COMPONENT(MustHitJackpot)

struct MustHitJackpot::Setting {
  int8_t m_cIsOpenActivity = 0;
  int32_t m_iNowStatus = 0, m_iJPInitValue = 0, m_iJPMustValue = 0, m_iMinAvailableBet = 0;
  std::vector<int32_t> m_vecFireLevel, m_vecUpdateBufferTimeLevel, m_vecUpdateBufferRateLevel;
  FIELDS(m_cIsOpenActivity, m_iNowStatus, m_iJPInitValue, m_iJPMustValue, m_iMinAvailableBet, m_vecFireLevel,
         m_vecUpdateBufferTimeLevel, m_vecUpdateBufferRateLevel)
};

void MustHitJackpot::connect(GameLink& link, Protocol numbers) {
  m_panel = Bars->mustHitPanel();
  m_panel->ShowJPBoard(false, 0);
  const Ref<Object> canvas = m_panel->m_MustJPBoard->parent();
  canvas->setAnchored(m_v2Shift);
  canvas->setScale({m_fScale, m_fScale, 1});
  Bars->bottom().totalChanged.add({this, [this] { m_panel->MinBetLimit(Bars->bottom().GetNowTotalBet()); }});
  link.on<Setting>(numbers.setting, {this, &MustHitJackpot::take}).head(&CommandHead::none);
  link.store(numbers.value, m_panel->m_iMustHitByJPBoardValue).head(&CommandHead::none).then({this, [this] {
    if (isOpen() && m_isJoined) m_panel->UpdateValue();  // it rolls by the levels of the settings, and in cents
  }});
  link.onRaw(numbers.winners, {this, [this](GameLink::Command& command) {
    const std::string list = command.ReadString(Va2::Common::StringType::NARROW);
    if (!command.underrun()) m_panel->WinnerList(m_panel->m_sWinnerList = list);
  }});
}

void MustHitJackpot::take(const Setting& setting) {
  PX_MustHitJPController& p = *m_panel;
  p.m_bIsActivityOpen = setting.m_cIsOpenActivity != 0;
  p.m_iNowStatus = setting.m_iNowStatus;
  p.m_iMustHitInitJPValue = setting.m_iJPInitValue;
  p.m_iMustHitJPValue = setting.m_iJPMustValue;
  p.m_iMustHitJPBet = setting.m_iMinAvailableBet;
  p.m_iMustHitJPFireLevel = setting.m_vecFireLevel;
  p.m_iUpdateBufferTimeLevel = setting.m_vecUpdateBufferTimeLevel;
  p.m_iUpdateBufferRateLevel = setting.m_vecUpdateBufferRateLevel;
  p.m_iMustHitJPFireLevel.resize(2, INT32_MAX);  // a server may leave them out: then nothing burns or rolls
  p.m_iUpdateBufferTimeLevel.resize(3);
  p.m_iUpdateBufferRateLevel.resize(2);
  if (moment) show(moment());
}

PX_MustHitJPController& MustHitJackpot::panel() const { return *m_panel; }
bool MustHitJackpot::isOpen() const { return m_panel->m_bIsActivityOpen; }

void MustHitJackpot::show(Moment now) {
  if (now == NotJoined) return;
  m_isJoined = true;
  if (const Ref<Object> rule = object().find("Info/Pages/Sheet/View/Page/Must Hit")) rule->setActive(isOpen());
  const bool isShown = isOpen() && (now == AtRest || now == InPlay);
  m_panel->ShowJPBoard(isShown, Bars->bottom().GetNowTotalBet());
  if (isShown) {  // what came on the way in could not be converted yet
    m_panel->WinnerList(m_panel->m_sWinnerList);
    m_panel->UpdateValue();
  }
  if (isShown && now == AtRest) m_panel->ShowWinnerList();
  Bars->showPools(!isShown && now != Neither);
}

void MustHitJackpot::hit() { m_panel->m_bIsHitJP = true; }

// The show is this component's own routine: it comes to its end even if the round that waits for it begins anew.
Routine MustHitJackpot::reward(int32_t win) {
  BarHost::get().countApart(inCents(win));
  co_await start([](Ref<PX_MustHitJPController> panel, Ref<SlotBars> bars, int32_t amount) -> Routine {
    constexpr double kRollTime = 2, kShowTime = 12.7, kEndTime = 2;
    panel->m_iMustHitJPWin = amount;
    panel->m_MustHitNowValueNumber->SetRollingTime(kRollTime);
    panel->m_MustHitNowValueNumber->SetTargetNumber(inCents(amount));
    panel->ShowReward({bars.get(), [bars, amount] { bars->count(amount, Purse::Rolling); }});
    co_await seconds(kShowTime);
    panel->RewardEnd();
    co_await seconds(kEndTime);
    panel->InitParameter();
  }(m_panel, Bars, win));
}
