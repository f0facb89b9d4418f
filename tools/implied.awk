# For tools/check: the entries of each module's lists that another entry brings along, as "file USES module".
{ sub(/#.*/, ""); text = FNR == 1 ? $0 : text " " $0 }
/\)/ && text ~ /module\(/ {
  sub(/.*module\(/, "", text); sub(/\).*/, "", text)
  n = split(text, word, " "); m = word[1]; list = m " USES"; place[m] = FILENAME; modules[++count] = m
  for (i = 2; i <= n; ++i)
    if (word[i] == "USES" || word[i] == "TESTS") list = m " " word[i]
    else if (word[i] != "APART") uses[list] = uses[list] " " word[i]
  text = ""
}
function reach(m, who,   i, n, one) {
  n = split(uses[m " USES"], one, " ")
  for (i = 1; i <= n; ++i) if (!((who, one[i]) in far)) { far[who, one[i]]; reach(one[i], who) }
}
function judge(m, kind, more,   i, j, n, one) {
  n = split(uses[m " " kind], one, " ")
  for (i = 1; i <= n; ++i) {
    if (one[i] == added[m " " kind]) { if (seen[m, kind]++) print place[m] " " kind " " one[i]; continue }
    for (j = 1; j <= n; ++j) if (i != j && (one[j], one[i]) in far) break
    if (j <= n || (more != "" && (one[i] == more || (more, one[i]) in far))) print place[m] " " kind " " one[i]
  }
}
END {
  for (i = 1; i <= count; ++i) {  # what module() adds by itself
    m = modules[i]; folder = substr(place[m], 1, length(place[m]) - 15)
    if (folder !~ "^src/games/[^/]*/" m "$") continue
    if (m "_rules USES" in uses || (m "_rules") in place) uses[m " USES"] = uses[m " USES"] " " (added[m " USES"] = m "_rules")
    if (index(scripts, " " folder "/player_test.cpp")) uses[m " TESTS"] = uses[m " TESTS"] " " (added[m " TESTS"] = "game_player")
  }
  for (i = 1; i <= count; ++i) reach(modules[i], modules[i])
  for (i = 1; i <= count; ++i) { judge(modules[i], "USES", ""); judge(modules[i], "TESTS", modules[i]) }
}
