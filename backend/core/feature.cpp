#include "feature.h"

#include "server.h"

namespace backend {

Feature::Feature(Server& server) : m_server(server) {}

House& Feature::house() const { return m_server; }

std::string Feature::http() const { return m_server.http(); }

bool& isNew(Account& account) {
  struct Visit {
    bool isFirst = true;
  };
  return account.kept.get<Visit>("visit").isFirst;
}

void Feature::addService(uint32_t number, MakesHost host, Limits limits, std::vector<std::string> deals) {
  const std::string name = "service" + std::to_string(number);
  services[number].game = {.id = number,
                           .name = name,
                           .kind = "Mini",
                           .themes = {{name, limits}},
                           .deals = std::move(deals),
                           .host = std::move(host)};
}

void Feature::addPlatformModule(std::string name, ModuleAnswer answer, std::string closed) {
  modules[std::move(name)] = {std::move(answer), std::move(closed)};
}

void Feature::addMerchantCommand(std::string name, Signing signing, MerchantAnswer answer, std::string closed) {
  merchantCommands[std::move(name)] = {std::move(signing), std::move(answer), std::move(closed)};
}

void Feature::addPage(std::string path, Page page) {
  const Page* known = m_server.page(path);
  const Page before = known ? *known : [](const Request&) { return Response{"not here\n", 404}; };
  m_server.serve(std::move(path),
                 [this, before, page = std::move(page)](const Request& r) { return isOn ? page(r) : before(r); });
}

void Feature::onPlay(std::function<void(const Play&)> hear) {
  m_server.hearsOfPlay.push_back([this, hear = std::move(hear)](const Play& play) {
    if (isOn) hear(play);
  });
}

void Feature::every(double secs, std::function<void()> work) {
  m_server.every(secs, m_server.alive, [this, work = std::move(work)] {
    if (isOn) work();
  });
}

void Feature::after(double secs, std::function<void()> work) {
  m_server.loop.after(secs, m_server.alive, [this, work = std::move(work)] {
    if (isOn) work();
  });
}

std::map<std::string, std::function<void(Feature&)>>& features() {
  static std::map<std::string, std::function<void(Feature&)>> all;
  return all;
}

bool addFeature(std::string name, std::function<void(Feature&)> setUp) {
  return features().emplace(std::move(name), std::move(setUp)).second;
}

}  // namespace backend
