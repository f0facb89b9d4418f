#pragma once

#include "lobby/features/feature_launcher.h"

// The three modules of the platform that the lucky mission stands on. They hand each reply on as it came.
class LuckySystem : public FeatureSystem {
 protected:
  using FeatureSystem::FeatureSystem;
  Vyrn::Asked send(const std::string& cmdName, Json data, Event<const Json&>& takers, const char* tag) {
    const auto read = [&takers, tag](const Json& reply) {
      debugLine(text::format("[LuckyMission] {0}: {1}", {tag, Vyrn::logText(reply)}));
      takers(reply);
    };
    return ask(cmdName, std::move(data), false, {this, read});
  }
};

// Which quests run now.
class QuestSystem : public LuckySystem {
 public:
  explicit QuestSystem(Ref<Vyrn::VyrnClient> client) : LuckySystem(client, "Quest") {}
  Vyrn::Asked SendGetQuest() { return send("GET_QUEST", Json::object(), OnGetQuestCB, "Queset GetInfo"); }
  Event<const Json&> OnGetQuestCB;
};

// A round's tasks, by tabs, and whether the player has seen the guide.
class AchieveSystem : public LuckySystem {
 public:
  explicit AchieveSystem(Ref<Vyrn::VyrnClient> client) : LuckySystem(client, "Achieve") {}
  void SendGetInfo(const std::string& roundId) {
    send("GET_INFO", Json::object().set("RoundId", roundId), OnGetInfoCB, "Achieve GetInfo");
  }
  void SendGetTask(const std::string& roundId, const std::vector<std::string>& tabs) {
    Json names = Json::list();
    for (const std::string& tab : tabs) names.add(tab);
    send("GET_TASK", Json::object().set("RoundId", roundId).set("Tab", names), OnGetTaskCB, "Achieve GetTask");
  }
  void SendGetGuide() { send("GET_GUIDE", Json::object(), OnGetGuideCB, "Achieve GetGuide"); }
  Event<const Json&> OnGetInfoCB, OnGetTaskCB, OnGetGuideCB;
};

// The shop in which the tasks' stars are spent.
class ExchangeSystem : public LuckySystem {
 public:
  explicit ExchangeSystem(Ref<Vyrn::VyrnClient> client) : LuckySystem(client, "Exchange") {}
  void SendGetInfo() { send("EXG_GET_INFO", Json::object(), OnGetInfoCB, "Exchange GetInfo"); }
  void SendGetProduct(const std::string& roundId) {
    send("EXG_GET_PRODUCT", Json::object().set("PkgName", "LuckyShop").set("RoundId", roundId), OnGetProductCB,
         "Exchange GetProduct");
  }
  Event<const Json&> OnGetInfoCB, OnGetProductCB;
};
