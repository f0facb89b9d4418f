#pragma once

#include <optional>

#include "engine/engine.h"
#include "engine/sound/sound.h"
#include "vyrn/http/http_system.h"

// The red dot of a feature's icon. The folded list of icons in a game shows it, too.
class EventRedDot : public Component {
 public:
  void show(bool);
  void showAgain() { show(m_RedDot->activeSelf()); }  // each game begins with a list that knows no dot
  std::string m_eventName;
  Ref<Object> m_RedDot;
  FIELDS(m_eventName, m_RedDot)

 protected:
  void onDestroy() override;
};

// The names of the games for which a line has no room: a button beside the line unfolds them.
class InfoGameList : public Component {
 public:
  void SetGameListText(const std::string&);  // "": there is no button
  void ShowGameList();
  void HideGameList();

  Ref<Object> m_GameListBtn, m_GameListRoot, m_GameListFrameRT;
  Ref<Label> m_GameListText;
  FIELDS(m_GameListBtn, m_GameListRoot, m_GameListFrameRT, m_GameListText)
  METHODS(ShowGameList, HideGameList)
};

void askIfLost(const Vyrn::Asked&);    // for the balance, if the answer is lost: what was asked for may have been paid
void checkBalance(const Json& reply);  // asks for it if the reply's "Asset" is not the credit that the client knows

void tellFailure(const Vyrn::Asked&, Callback<void()> ok = {});  // how it ended, or the reply's code
void playEffect(Ref<Sound>);
void replay(Object& effect);                          // one that plays whenever it is shown
std::string joined(const std::vector<std::string>&);  // "a, b"; empty ones are left out
std::vector<std::string> textsOf(const Json& list);
std::vector<Json> itemsOf(const Json& listOrObject);  // none of anything else

template <class E>
std::optional<E> enumNamed(std::string_view name) {
  int64_t value = 0;
  return valueIn(enumNames(E{}), name, value) ? std::optional(E(value)) : std::nullopt;
}

// By its name or its number; throws at anything else.
template <class E>
E enumOf(const Json& written) {
  if (const auto named = enumNamed<E>(written.text())) return *named;
  if (int64_t number = 0; text::parse(written.text(), number) && !enumName(E(number)).empty()) return E(number);
  throw Error("'" + written.text() + "' is none of " + std::string(enumNames(E{})));
}
