#include "answers.h"

#include <gtest/gtest.h>

#include "backend/core/visitor.h"

namespace backend {
namespace {

class Quiz : public Room {
 public:
  explicit Quiz(Site site) : Room(std::move(site), {.chairs = 3, .guests = 1}) {}
  Answers<int> answers{*this};
  std::string said;

  void ask(double afterTheFirst = 0) {
    std::set<int> chairs;
    for (auto& [chair, player] : players()) chairs.insert(chair);
    answers.ask(chairs, {
                            .secs = 10,
                            .ofGuest = [](const Player&) { return 7; },
                            .ofSilent = [](int) { return 0; },
                            .heard = [this](int, int words) { said += std::to_string(words); },
                            .over = [this] { said += "!"; },
                            .afterTheFirst = afterTheFirst,
                        });
  }

 private:
  void left(const Player& player) override { answers.forget(player.chair); }
  bool mayLeave(const Player&) override { return false; }
};

class Host : public GameHost {
 public:
  using GameHost::GameHost;
  void command(Message&) override {}
};

TEST(Answers, ComeFromAllInTimeOrAreGivenForThem) {
  House house{1};
  const Game game{.id = 3, .name = "Quiz", .kind = "Casino", .themes = {{"Quiz_01"}}, .host = hostOf<Host>};
  Visitor ann(house, game, "ann"), bob(house, game, "bob");
  Quiz& room = enterAny<Quiz>(*ann.seat);
  enterAny<Quiz>(*bob.seat);
  ASSERT_EQ(room.players().size(), 3u);
  const int annsChair = room.playerAt(*ann.seat).chair, bobsChair = room.playerAt(*bob.seat).chair;
  const auto pass = [&](double secs) { house.loop.advance(house.now() + secs); };

  EXPECT_FALSE(room.answers.answer(annsChair, 1)) << "nothing is asked";
  room.ask();
  EXPECT_TRUE(room.answers.answer(annsChair, 1));
  EXPECT_FALSE(room.answers.answer(annsChair, 2)) << "once";
  EXPECT_EQ(room.said, "1");
  pass(4.5);
  EXPECT_EQ(room.said, "17") << "the guest has thought";
  EXPECT_NEAR(room.answers.secondsLeft(), 5.5, 0.01);
  pass(6);
  EXPECT_EQ(room.said, "170!") << "bob was silent";

  room.said.clear();
  room.ask(2);
  room.answers.answer(annsChair, 1);
  pass(2.1);
  EXPECT_TRUE(room.said.ends_with('!')) << "bob would hold up ann";

  room.said.clear();
  room.ask();
  pass(4.5);
  room.answers.answer(annsChair, 3);
  room.leave(*bob.seat);
  EXPECT_EQ(room.said, "730!") << "bob has gone";
  EXPECT_FALSE(room.answers.awaits(bobsChair));
  pass(20);
  EXPECT_EQ(room.said, "730!") << "its own time no longer ends it";
}

}  // namespace
}  // namespace backend
