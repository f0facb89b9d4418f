#pragma once

#include "games/arcade/mobrel/ring/run_mgt_ctl.h"
#include "games/arcade/mobrel/table/game_app.h"

namespace mobrel {

// A corner of the ring. While the total bet is high enough, a second symbol stands beside its own and counts alike.
class RunCorner : public Component {
 public:
  FIELDS(app, ring, m_cornerId, m_symbol2, m_line, m_vecFace)

 protected:
  void onStart() override { _Clear(); }
  void onUpdate() override;

 private:
  void _FadeIn();
  void _Double();
  void _Clear();
  Ref<Image> symbol1() const { return ring->symbol(kCornerLamps.at(m_cornerId)); }

  Ref<GameApp> app;
  Ref<RunMgtCtl> ring;
  size_t m_cornerId = 0;
  Ref<Image> m_symbol2, m_line;
  std::vector<Ref<Picture>> m_vecFace;
  bool m_isDouble = false, m_beFlashed = false;
};

}  // namespace mobrel
