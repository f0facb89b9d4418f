#include "app/main/engine_money.h"

#include "app/config/game_error_code.h"
#include "app/main/application_test.h"

struct EngineMoneyTest : testing::Test, Application {
  GameApp& app = scene::create("MainEntry").add<GameApp>();
  PlainEngine& engine = app.object().add<PlainEngine>();
  std::string sent, told;
  AddClientMoneyItem::AddMoneyCallBack tell{&engine, [this](bool done, int64_t money, int64_t val) {
    told += text::format("{0}/{1}/{2} ", {done, money, val});
  }};
  EngineMoneyTest() {
    EngineMoney::toHost.add([this](int32_t command, const std::string& value, const std::string&) {
      sent += text::format(value.empty() ? "{0} " : "{0}:{1} ", {command, value});
    });
    d.step();
  }
};

TEST_F(EngineMoneyTest, TheHostConfirmsOneChangeAtATime) {
  engine.updateClientMoney(100);
  EXPECT_EQ(engine.addClientMoney(0, tell), 100);
  EXPECT_EQ(engine.addClientMoney(-150, tell), -1);
  EXPECT_EQ(told, "True/100/0 False/100/-150 ");
  told.clear();
  EXPECT_EQ(engine.addClientMoney(-30, tell), 70);
  EXPECT_EQ(engine.addClientMoney(5, tell), 75);
  d.run(1);
  EXPECT_EQ(sent, "104:-30 ");
  engine._addClientMoneyAck(true, 70);
  EXPECT_EQ(told, "True/70/-30 ");
  d.run(7.9);
  EXPECT_EQ(sent, "104:-30 104:5 ");
  engine.addClientMoney(1, tell);
  d.run(0.5);
  EXPECT_EQ(told, "True/70/-30 False/76/5 False/76/1 ");
  EXPECT_EQ(session.heard, "logout ");
  EXPECT_EQ(box(), plexaslib::GameErrorCode::GetMsg(plexaslib::GameErrorCode::ADD_CLIENT_MONEY_TIMEOUT));
  answer("Confirm");
  EXPECT_EQ(engine.heard, "top close ");
}

TEST_F(EngineMoneyTest, ShowsEachNoticeTheNewestFirst) {
  engine.OnMoneyAdded(0, 100);
  engine.OnMoneyAdded(0, -2500);
  const std::string second = box();
  answer("Confirm");
  const std::string first = box();
  EXPECT_NE(first, second);
  EXPECT_NE(first, "none");
  answer("Confirm");
  EXPECT_EQ(box(), "none");
  EXPECT_EQ(sent, "103 103 ");
  engine.single = true;
  engine.OnMoneyAdded(0, 100);
  EXPECT_EQ(box(), "none");
  EXPECT_EQ(sent, "103 103 103 ");
}

TEST_F(EngineMoneyTest, PassesTickersOn) {
  EngineMoney::gameTicker.add([this](int32_t game, int32_t message, const std::string& data) {
    told += text::format("{0} {1} {2}", {game, message, data});
  });
  engine.OnOtherCmd(201, "56;;3;;Ann won;;9");
  engine.OnOtherCmd(201, "x;;3;;Ann");
  engine.OnOtherCmd(201, "56;;3;;Ann won");
  EXPECT_EQ(told, "56 3 Ann won");
}
