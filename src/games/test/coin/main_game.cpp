#include <optional>

#include "app/text/localization_system.h"
#include "engine/assets/archive.h"
#include "engine/assets/asset.h"
#include "engine/assets/loader.h"
#include "framework/game/core/ratio_ctrl.h"
#include "games/slots/common/seat/slot_seat.h"
#include "games/test/coin/coin.h"
#include "games/test/coin/protocol.h"

namespace coin {

void open() { Bundle::open(Archive::write("coin_in_gravona", {{"Gravona.xml", assets::readFile("coin/game.xml")}})); }

// Heads or tails at one tap on Spin.
class MainGame : public Component {
 public:
  Ref<GameLink> Link;
  Ref<SlotBars> Bars;
  Ref<InfoPages> Info;
  Ref<Label> Side;
  FIELDS(Link, Bars, Info, Side)

 protected:
  void onStart() override {
    Link->rules.head = &CommandHead::none;
    Link->on<int32_t, std::vector<int32_t>>(JOIN, {this, &MainGame::onJoin});
    Link->onAnswer<int32_t>(FLIP, {this, [this](int32_t win) { m_win = win; }});
    m_seat.take(*Link, *Bars, *Info);
    Link->open(3233, "PX_Gravona");
  }

 private:
  void onJoin(int32_t ratio, const std::vector<int32_t>& bets) {
    stopAll();
    pX_RatioCtrl::Instance().Ratio(ratio);
    Bars->bottom().SetBetLevel(bets);
    m_seat.updateMoney();
    start(run());
    Link->ready();
  }

  Routine run() {
    for (;;) {
      m_seat.rest();
      co_await m_seat.clicked();
      m_seat.hold();
      m_win.reset();
      Link->request(FLIP, Bars->bottom().GetNowTotalBet());
      co_await until({this, [this] { return m_win.has_value(); }});
      if (*m_win == REFUSED) m_seat.endAutoSpin();
      Side->text = LocalizationSystem::GetLocalizedValue(*m_win > 0 ? "id_coin_heads" : "id_coin_tails");
      Bars->bottom().SetWinMoneyNow(std::max(*m_win, 0));
      m_seat.updateMoney();
      co_await seconds(0.5);
    }
  }

  SlotSeat m_seat{*this};
  std::optional<int32_t> m_win;
};

}  // namespace coin

REGISTER_COMPONENT(coin::MainGame)
