#include "games/table/common/cards/squeeze_card.h"

#include <gtest/gtest.h>

#include "engine/assets/loader.h"
#include "engine/scene/scene.h"
#include "engine/test/driver.h"

namespace {

TEST(SqueezeCard, OpensOnceTheFoldHasPassedItsMiddleAndElseFallsBack) {
  assets::root() = "src/games/table/common/cards/test_assets";
  Driver d("squeeze");
  table::SqueezeCard& card = *scene::one<table::SqueezeCard>();
  card.setFace(table::cardFace(1, 8), table::cardPips(1, 8));
  int openings = 0;
  card.opened.add([&] { ++openings; });

  for (const auto& [way, opens] :
       {std::pair{Vec2{190, 0}, false}, {{-210, 0}, true}, {{0, 270}, false}, {{0, -290}, true}, {{150, 150}, false}}) {
    card.PokeInit();
    card.m_bInteractable = true;
    d.drag("Card", way);
    EXPECT_EQ(card.isOpen(), opens) << way.x << " " << way.y;
    EXPECT_EQ(card.isBent(), !opens);
    if (way.x == 150) d.picture("squeeze_card.png");
    d.run(0.4);
    EXPECT_FALSE(card.isBent());
  }
  card.m_bInteractable = false;
  d.drag("Card", {300, 0});
  EXPECT_FALSE(card.isOpen());
  card.lift(table::SqueezeCard::kPeek, 0.2f);
  d.run(0.3);
  EXPECT_TRUE(card.isBent());
  d.picture("squeeze_card_peek.png");
  card.lift(0, 0.2f);
  d.run(0.3);
  EXPECT_FALSE(card.isBent());
  card.OpenPoker();
  card.OpenPoker();
  EXPECT_EQ(openings, 3);
}

}  // namespace
