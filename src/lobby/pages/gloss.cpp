#include "lobby/pages/gloss.h"

#include "app/text/localization_system.h"

REGISTER_COMPONENT(Gloss)

// The longer ones first: some begin with the words of others.
static constexpr const char* kWords[] = {
    "id_gloss_choose",  "id_gloss_sent",   "id_gloss_paid",     "id_gloss_fill",    "id_gloss_closed",
    "id_gloss_top_up",  "id_gloss_near",   "id_gloss_first",    "id_gloss_now",     "id_gloss_at_least",
    "id_gloss_or_more", "id_gloss_equals", "id_gloss_withdraw", "id_gloss_deposit", "id_gloss_points",
    "id_gloss_baht",    "id_gloss_only"};

static std::string meaningOf(std::string words) {
  using Languages = LocalizationSystem;
  const std::string thai = words;
  for (const char* key : kWords)
    words = text::replaced(words, Languages::GetLocalizedValue(key, Languages::Thailand),
                           Languages::GetLocalizedValue(key));
  return words == thai ? "" : words;
}

void Gloss::onLate() {
  if (m_read == of->text) return;
  m_read = of->text;
  object().get<Label>()->text = meaningOf(m_read);
}
