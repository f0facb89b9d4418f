/*
 * Fetches the operator's version list, parses it as part of accepting the body, and passes the
 * result to `use`. The parser and `use` leave their error text in `problem`, which is logged once
 * at the end.
 */
#include "lobby/menu/version_list.h"

#include "app/config/game_config.h"
#include "entry/download/fetch.h"

Routine readVersionList(Callback<void(const Xml& list)> use) {
  const auto list = std::make_shared<Xml>();
  const auto problem = std::make_shared<std::string>();
  const auto f = std::make_shared<Fetch>();
  f->address = [] { return plexaslib::GameConfig_PX::GetVersion2Url() + breaksCaches(); };
  f->accepts = [list, problem](const std::string& body) {
    try {
      *list = Xml::parse(body);
    } catch (const std::exception& e) {
      *problem = e.what();
      throw;
    }
    return true;
  };
  co_await fetch(f);
  if (f->isThere) try {
      // An earlier body may have failed to parse before a good one came. Its text is dropped, so
      // that the log names just what `use` throws.
      problem->clear();
      use(*list);
    } catch (const std::exception& e) {
      *problem = e.what();
    }
  if (!problem->empty()) log::write(log::Failure, "Load RAVizorIvozizEdodera3.xml is fail!!!!!: " + *problem);
}
