#include "lobby/account/form.h"

#include "app/config/game_error_code.h"
#include "app/top/top_view_model.h"
#include "lobby/merchant/merchant_call.h"

REGISTER_COMPONENT(FieldNote)

void FieldNote::onCreate() {
  const auto field = object().get<TextField>();
  m_frame = field->normal.color;
  field->changed.add({this, &FieldNote::clear});
  clear();
}

void FieldNote::say(std::string_view words) {
  object().get<TextField>()->normal.color = {1, 0.5f, 0.45f, 1};
  m_note->first<Label>()->text = words;
  m_note->setActive(true);
}

void FieldNote::clear() {
  object().get<TextField>()->normal.color = m_frame;
  m_note->setActive(false);
}

void showAccountWords(AccountWords code, Ref<TextField> wrong) {
  const std::string words = plexaslib::GameErrorCode::GetMsg(code);
  if (const auto note = wrong ? wrong->object().get<FieldNote>() : nullptr) note->say(words);
  TopViewModel::Tell(words);
}

void lockFields(const std::vector<Ref<TextField>>& fields, bool lock) {
  for (const auto& field : fields) field->interactable = !lock;
}
