/*
 * Plays whole rounds against the local server and checks what the player sees: the fields of each
 * bet, the free games of the five animals, coming back in the middle of them, and the messages
 * that end a game. Ordinary play is steered by the keys of Gondrel2_LocalServer. What that server
 * would not say by itself is sent with forge or receive.
 */
#include <gtest/gtest.h>

#include "engine/scene/scene.h"
#include "games/slots/common/rules/line_slot_server.h"
#include "games/slots/common/test/local_slot.h"
#include "games/slots/gondrel2/animal_collect_mgr.h"
#include "games/slots/gondrel2/free_animal_special_mgr.h"
#include "games/slots/gondrel2/rules/local_server.h"

namespace {

using namespace line_slots;
using enum Gondrel2_Protocol::SymbolID;
using Symbols = std::vector<uint8_t>;

struct Gondrel2 : testing::Test, LocalSlot {
  Gondrel2_AnimalCollectMgr& field = *scene::one<Gondrel2_AnimalCollectMgr>();
  Gondrel2_FreeAnimalSpecialMgr& specials = *scene::one<Gondrel2_FreeAnimalSpecialMgr>();
  // Written row by row, five to a row; position 9 is the middle of the fifth reel, where a crane
  // is collected.
  const Symbols withCrane{0, 1, 2, 3, 4, 5, 6, 7, 8, Crane, 4, 3, 0, 1, 2};

  Gondrel2() : LocalSlot("gondrel2") {}
  void collect(const Symbols& animals) {
    for (const uint8_t animal : animals) {
      // Keys and symbols list the animals in the same order, so the distance from the crane turns
      // one into the other: the lion, symbol 10, is four keys after the crane's.
      spin(Gondrel2_LocalServer::Crane + animal - Crane);
      playOut();
    }
  }
  // The entries whose markers are on, in rising order and each followed by a blank, so expected
  // texts end in a blank too.
  std::string kept() const {
    std::string entries;
    for (size_t entry = 0; entry < slot::kCells; ++entry)
      if (specials.m_arrKeepReel[entry]->activeSelf()) entries += text::number(int(entry)) + " ";
    return entries;
  }
  void see(const std::string& path) {
    d.until([&] { return d.sees(path); }, 60);
  }
  // Joins again in the middle of the free games, with a field for line bet 2. Its slot 1 is the
  // lion, which fits a reached list of {1, 1}.
  void comeBack(gondrel2::AnimalID next, const Symbols& reached, const Symbols& held) {
    receive(commandOf(JOIN_LOBBY_COMPLETE, 0, 7, 100, scriptedTheme(), Gondrel2_GameSettings{scriptedPayTable()},
                      Gondrel2_RecoverData{GAME_STU_FREEGAME,
                                           2,
                                           30,
                                           uint8_t(next),
                                           500,
                                           {},
                                           {{2, {Elephant, Lion, Rhino, Crane, Crane}}},
                                           reached,
                                           held,
                                           withCrane,
                                           withCrane},
                      JPSetting{}));
  }
};

TEST_F(Gondrel2, TheJoinNamesTheCounterAndWhatTheLastWildBrought) {
  EXPECT_EQ(round.Link->count.now, 2);
  // The face is sent in rows and expected here by reels: positions 10, 5 and 0 give the first
  // three entries, 6, 11, 11. The last three are the animals of the wild, in place of the 2, 5 and
  // 1 that the face has there.
  EXPECT_TRUE(shows({6, 11, 11, 11, 11, 11, 7, 3, 0, 0, 4, 1, Crane, Buffalo, Rhino}));
}

TEST_F(Gondrel2, EachBetHasItsField) {
  collect({Lion, Crane});
  d.tap("Positive");
  d.run(1.2);
  // The bet tapped to has not been played, so the server's field for it is empty, while the two
  // animals wait at the first bet.
  EXPECT_EQ(field.animals(), 0);
  d.tap("Negative");
  d.run(1.2);
  EXPECT_EQ(field.animals(), 2);
  EXPECT_EQ(field.m_vecAnimal[0]->picture, field.m_arrCollectFieldSpr[Lion - Crane]);
}

TEST_F(Gondrel2, AnimalsBeyondFiveBeginTheNextField) {
  collect({Lion, Elephant, Rhino});
  EXPECT_FALSE(d.sees("Board/One More"));
  collect({Buffalo});
  EXPECT_TRUE(d.sees("Board/One More"));
  spin(Gondrel2_LocalServer::FeatureWild);
  d.until([this] { return d.canTap("SlotBar/StartBtn"); }, 60);
  // Four single animals and the three of the wild, which are more than the five that will play.
  EXPECT_EQ(field.animals(), 7);
  d.tap("SlotBar/StartBtn");

  see("Free Games/Declare 1");
  see("Fleeing/Reel 3/Cell 1");
  see("Free Games/Respin");
  // The lion's first board holds positions 0, 5, 7, 10 and 12. Positions count rows from the other
  // end than entries do, so 10, 5, 0 become entries 0, 1, 2, and 12 and 7 become 6 and 7.
  EXPECT_EQ(kept(), "0 1 2 6 7 ");
  see("Elephant/Strip/Wild");
  EXPECT_EQ(kept(), "");
  d.until([this] { return !specials.BigWildReel->isMoving(); });
  see("Rhino 2/Runner");
  EXPECT_FALSE(d.sees("Elephant/Strip"));
  d.until([this] { return kept() == "3 4 5 9 10 11 "; });
  see("Buffalo 2/Runner");
  d.until([this] { return kept() == "5 6 10 "; });

  playOut();
  // Seven collected less five played; the two left must have moved to the first slots.
  EXPECT_EQ(field.animals(), 2);
  EXPECT_EQ(field.m_vecAnimal[1]->object().pos(), field.m_vecAnimalFlyPos[1]->pos());
  EXPECT_FALSE(field.m_vecAnimal[5]->object().active());
  collect({Crane});
  EXPECT_EQ(field.animals(), 3);
}

TEST_F(Gondrel2, WhoComesBackFindsWhatTheLastAnimalLeft) {
  // The lion is next, but cells 1 and 6 are still held from the animal before. They are two
  // neighbouring cells of the second reel, for which bigWildStopType gives 1.
  comeBack(gondrel2::AnimalID::Lion, {1, 1}, {0, 1, 0, 0, 0, 0, 1});
  EXPECT_EQ(specials.BigWildReel->object().pos().y, -760);
  EXPECT_TRUE(d.sees("Back/Animal 2/Now"));
  see("Free Games/Back");

  comeBack(gondrel2::AnimalID::Respin, {1, 1}, {});
  // Nothing is sent as held here, yet the middle cells of the second to fifth reels are expected
  // to be kept, with four lions on the reels.
  EXPECT_EQ(kept(), "4 7 10 13 ");
  EXPECT_EQ(reels.count(Lion), 4);
  d.tap("SlotBar/StartBtn");
  d.until([this] { return d.sees("Respin/Figure 1"); });
  EXPECT_TRUE(d.sees("Board/Turn 2"));
}

TEST_F(Gondrel2, AnAnimalThatIsNotTheServersEndsTheGame) {
  // The answer names the lion, 10, while the matrix has the crane, 6, in the deciding cell; the
  // message carries both.
  forge(MAIN_GAME_SPIN, 0, Gondrel2_MainSpinAck{0, Lion, {}, {}, withCrane, {}});
  spin();
  d.until([] { return tells("Your network connection is unstable.(10, s10c6)"); });
}

TEST_F(Gondrel2, FreeGamesNeedFiveAnimals) {
  // One animal has been collected when the state already calls for the free games, hence the 1
  // behind the 12.
  forge(MAIN_GAME_SETTLE, GAME_STU_FREE_START);
  spin(Gondrel2_LocalServer::Lion);
  d.until([] { return tells("Your network connection is unstable.(12, 1)"); });
}

TEST_F(Gondrel2, AnUnknownRefusalIsToldByItsNumber) {
  forge(MAIN_GAME_SPIN, ErrorCode::CHARGE_TIMEOUT);
  spin();
  d.until([] { return tells("Something went wrong. Please try again.(# 5 )"); });
}

}  // namespace
