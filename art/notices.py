"""The lobby's mail, gems, jackpot news and events; and the posters that the backend serves for them."""
from games.brindor4_events import christmas, longboat, taxi
from games.brindor4_jackpots import ball
from studio import *

look = Look()
album = Album("notices", look)


def ground(w, h, colours, rim=None, r=14):
    """A field that stretches: words stand on it."""
    p = Picture(w, h)
    p.form(filled(rect(3, 2, w - 6, h - 6, r), *colours), "soft", bevel=3, lift=0)
    if rim:
        p.form(edge(4, 3, w - 8, h - 8, r, rim, "#fff"), "gold", puff=.9, line=.4)
    return p.render(outline=1)


def paper():
    p = Picture(520, 400, 1, 1)
    p.form(filled(rect(4, 3, 512, 391, 12), "#fff8e4", "#f4dfb4"), "light", bevel=2, lift=0)
    return p.render(outline=1)


def pool(name):
    p = Picture(116, 38)
    p.form(filled(rect(3, 2, 110, 32, 16), *shades(POOLS[name])), "gloss", bevel=4, lift=0)
    p.form(edge(3, 2, 110, 32, 16, 3, "#fff"), "gold", puff=.9, line=.3)
    return lettering(p, name.upper(), 58, 18, 22)


def envelope(b, is_open):
    if is_open:
        b.fur("M-52 -16L0 -54L52 -16V36H-52Z", "#d8b880", puff=.15, material="matt")
        b.fur(rect(-40, -38, 80, 66, 3), "#ffffff", "#f4ecdc", puff=.1, material="matt")
        b.paint(stroke("M-28 -24H28M-28 -12H28M-28 0H10", 3.5), "#b8a890")
        b.fur("M-52 -16L0 16L52 -16V40H-52Z", "#f8e4bc", "#e4c48c", bevel=2, material="matt")
    else:
        b.fur(rect(-54, -36, 108, 74, 6), "#fff4dc", "#ecd0a0", bevel=2, material="matt")
        b.carve(stroke("M-52 36L-10 2M52 36L10 2", 1.6), .6)
        b.fur("M-53 -35H53L0 10Z", "#fffaf0", "#f4e0b8", bevel=2, material="matt")
        b.jewel(star(0, 6, 16, 13.5, 10), "red", puff=.5)


def opened_gift(b):
    b.gloss("M-34 -2L-24 -14H24L34 -2Z", "#5a0818", puff=.1)
    b.gloss(rect(-34, -2, 68, 50, 4), "#e02838", bevel=4)
    b.metal(rect(-7, -2, 14, 50))
    lid = b.sub(8, -34, 1, 18)
    lid.gloss(rect(-40, -9, 80, 18, 4), "#f04048", bevel=4)
    lid.metal(rect(-7, -9, 14, 18) + both(moved(hoop(0, 0, 9, 5), 12, -18, (1.3, .8), -24)))


def late(what):
    return motion.greyed(portrait(Fig(what), 70).render())


def coins(b):
    for x, y, s in ((-26, 14, .55), (28, 16, .55), (0, -8, .72)):
        b.draw("coin", x, y, s)


def horn(b):
    b = b.sub(turn=-16)
    b.gloss(rect(-30, 10, 18, 38, 6), "#3a3450")
    b.gloss(rect(-52, -17, 36, 34, 10), "#e02838")
    b.real("M-20 -17Q14 -20 38 -44V44Q14 20 -20 17Z", "#ffffff", "#e8e0f0", "#a8a0c0", puff=.5)
    b.metal(ellipse(40, 0, 14, 47))
    b.real(ellipse(42, 0, 8, 37), "#7c0418", "#d8142a", puff=0, lift=0)


def rosette(b):
    b.gloss(both("M6 10L36 58L20 54L12 68L-14 20Z"), "#e02838", bevel=2)
    b.metal(star(0, -8, 56, 47, 14), bevel=5)
    b.jewel(circle(0, -8, 40), "purple", puff=.35)


def shape(*stops):
    return Picture(480, 70).flat(filled(rect(2, 2, 476, 66, 33), *stops))


album.add("row", ground, 120, 76, ("#5a1830", "#3a0c20"), border=(22,) * 4)
album.add("row_chosen", ground, 120, 76, ("#e8383c", "#9a0c24"), 3, border=(22,) * 4)
album.add("banner_red", ground, 160, 104, ("#a01428", "#4a0614"), 5, 22, border=(30,) * 4)
album.add("banner_purple", ground, 160, 104, ("#6a24b8", "#2a0860"), 5, 22, border=(30,) * 4)
album.add("must_hit_slot", ground, 150, 60, ("#c81428", (.42, "#7c0418"), (.43, "#2a0410"), "#2a0410"), 3.5)
album.add("must_hit_sea", ground, 150, 60, ("#1a74e0", (.42, "#0a2a86"), (.43, "#04102a"), "#04102a"), 3.5)
album.add("paper", paper, density=1)
for i, name in enumerate(("mini", "minor", "major", "grand")):
    album.add(f"pool_{i}", pool, name)
album.figure("letter_unread", Fig(envelope, is_open=False), 70)
album.figure("letter_read", Fig(envelope, is_open=True), 70, density=3)
album.figure("gift_shut", "gift", 70)
album.figure("gift_open", opened_gift, 70)
album.add("gift_shut_late", late, "gift")
album.add("gift_open_late", late, opened_gift)
album.figure("item_coins", coins, 96)
album.figure("item_gems", "gem", 96, density=2.5)
album.figure("item_pack", "chest", 96)
album.figure("icon_news", horn, 84)
album.figure("icon_event", rosette, 84)
album.figure("tag_slots", "seven", 60)
album.figure("tag_egg", Fig("egg", colour="#ffd040"), 66)
for i, tag in enumerate((christmas, "wealth_god", taxi, longboat)):
    album.figure(f"tag_fish_{i + 1}", tag, 66)
album.figure("prize_0", Fig("egg", colour="#60d060", band="#ffffff"), 66)
album.figure("prize_1", Fig("egg", colour="#50a0ff", band="#ffffff"), 66)
album.figure("../brd4_event_puzzle_gold_egg/gold_egg", Fig("egg", cast="gold"), 420, density=1)  # the fish shooter shows it large
album.add("label_ground", shape, "#ffffff", "#ffffff")
album.add("label_sheen", shape, (0, "#ffffff", 1), (1, "#ffffff", 0))


def poster(language, colours, land, hour, hero, company, words, line):
    """960 x 480: a hero at the left, a title and one line at the right."""
    own = Look(colours=colours)
    face = {"zh-TW": "han", "zh-CN": "han", "th": "thai", "km": "khmer", "my": "burmese"}.get(language, "block")
    g = Ground(own, image=np.array(landscape(own, land, hour, [])[100:580, 240:1200]), size=(960, 480))
    g.rays(230, 250, 420, "#fff2c0", .45).glow(230, 250, 280, "#fff2c8", .6)
    motion.put(g.image, portrait(Fig(hero), 380, 380, 1).render(outline=2.5, shadow=.8), 230, 245)
    for what, x, y in zip(company, (76, 356), (400, 410)):
        motion.put(g.image, portrait(Fig(what), 140, 130, 1).render(outline=2, shadow=.8), x, y)
    size = 66 * min(1, *(310 / width(t, 66, face) for t in words))
    for i, t in enumerate(words):
        motion.put(g.image, word(t, size, own.strong, face=face), 680, (122 if len(words) > 1 else 178) + 112 * i)
    caption = Picture(520, 70, 1).flat(rect(2, 2, 516, 66, 33, "#1a0410", opacity=.72))
    return motion.put(g.image, lettering(caption, line, 260, 35, 34, room=470, face=face).render(), 690, 372)


def said(en, cht, chs, th, km, vi, my):
    """A title of one or two lines, and the line below it, with a bar between them."""
    return {language: (t.split("|")[:-1], t.split("|")[-1]) for language, t in {
        "en": en, "zh-TW": cht, "zh-CN": chs, "th": th, "km": km, "vi": vi, "my": my}.items()}


POSTERS = {
    "1001": (("#8a1230", "#d8142a"), "heaven", "dusk", "wealth_god", ("ingot", "hoard"), said(
        "FORTUNE|JACKPOT|Any spin may bring the wheel", "財神|彩金|每次旋轉都可能迎來轉盤", "财神|彩金|每次旋转都可能迎来转盘",
        "แจ็กพอต|เทพเจ้าโชคลาภ|ทุกการหมุนอาจได้วงล้อ", "ជែកផត|ទេពលាភ|រាល់ការបង្វិលអាចនាំកង់មក", "JACKPOT|THẦN TÀI|Lượt nào cũng có thể gặp vòng quay",
        "စီးပွားနတ်|ဂျက်ပေါ့|လှည့်တိုင်း ဘီး ရနိုင်သည်")),
    "1002": (("#1a2160", "#1a74e0"), "cave", "night", "gem", ("crystals", "chest"), said(
        "COLLECT|GEMS|Every bet fills your gem bar", "收集|寶石|每次投注都會累積寶石", "收集|宝石|每次投注都会累积宝石",
        "สะสม|อัญมณี|ทุกเดิมพันเติมแถบอัญมณี", "ប្រមូល|ត្បូង|រាល់ការភ្នាល់បំពេញរបារត្បូង", "SƯU TẦM|ĐÁ QUÝ|Mỗi lần cược đều tích đá quý",
        "ကျောက်မျက်|စုဆောင်းပါ|လောင်းတိုင်း ကျောက်မျက် စုမိသည်")),
    "2001": (("#3a1a60", "#8a2ae0"), "stage", "night", "gift", (coins, Fig(envelope, is_open=False)), said(
        "GIFTS|BY MAIL|One for every 10,000 credits", "信件|送禮|每投注 10,000 點送一份", "信件|送礼|每投注 10,000 点送一份",
        "ของขวัญ|ทางจดหมาย|ทุก 10,000 เครดิตที่เดิมพัน", "កាដូ|តាមសំបុត្រ|រាល់ 10,000 ក្រេឌីតម្តង", "QUÀ TẶNG|QUA THƯ|Một món cho mỗi 10,000 điểm",
        "စာဖြင့်|လက်ဆောင်|ခရက်ဒစ် 10,000 တိုင်း တစ်ခု")),
    "lottery": (("#0a5a48", "#d8142a"), "peaks", "sunset", "hoard", ("clover", "ingot"), said(
        "LUCKY|NUMBERS|Every full bar is a ticket", "幸運|號碼|能量滿格就得一張彩券", "幸运|号码|能量满格就得一张彩券",
        "เลขนำโชค|แถบเต็มหนึ่งครั้งได้ตั๋วหนึ่งใบ", "លេខសំណាង|របារពេញម្តងបានសំបុត្រមួយ", "CON SỐ|MAY MẮN|Mỗi thanh đầy là một vé",
        "ကံထူး|နံပါတ်များ|ဘားပြည့်တိုင်း လက်မှတ်တစ်စောင်")),
    "slot_event": (("#5a1488", "#d8142a"), "city", "night", "seven", ("cherry", "bell"), said(
        "SLOT|FESTIVAL|The pools grow with every spin", "老虎機|嘉年華|每次旋轉都讓彩池增長", "老虎机|嘉年华|每次旋转都让彩池增长",
        "เทศกาล|สล็อต|แจ็กพอตโตขึ้นทุกการหมุน", "ពិធីបុណ្យ|ស្លត|ជែកផតកើនឡើងរាល់ការបង្វិល", "LỄ HỘI|SLOT|Hũ lớn dần sau mỗi lượt quay",
        "စလော့|ပွဲတော်|လှည့်တိုင်း ဂျက်ပေါ့ တိုးသည်")),
    "fish_event": (("#10b0b8", "#0a98a8"), "underwater", "noon", Fig("egg", cast="gold"), ("crab", "carp"), said(
        "EGG|HUNT|Catch eggs, finish the puzzle", "尋蛋|大賽|捕捉彩蛋，完成拼圖", "寻蛋|大赛|捕捉彩蛋，完成拼图",
        "ล่าไข่|จับไข่ ต่อจิ๊กซอว์ให้ครบ", "ប្រមាញ់ស៊ុត|ចាប់ស៊ុត បំពេញល្បែងផ្គុំ", "SĂN|TRỨNG|Bắt trứng, hoàn thành bức ghép",
        "ကြက်ဥ|ရှာပွဲ|ဥများဖမ်းပြီး ပုံဆက်ပါ")),
    "fish_event_1": (("#1a6ab0", "#d8142a"), "ice", "night", Fig(christmas, zoom=.8), ("fir", "gift"), said(
        "MERRY|FISH|It carries your presents", "聖誕|歡樂魚|牠帶著您的禮物", "圣诞|欢乐鱼|它带着您的礼物",
        "ปลา|คริสต์มาส|มันนำของขวัญมาให้คุณ", "ត្រី|ណូអែល|វានាំកាដូមកឱ្យអ្នក", "CÁ|GIÁNG SINH|Mang quà đến cho bạn",
        "ခရစ္စမတ်|ငါး|သင့်လက်ဆောင်များ သယ်လာသည်")),
    "fish_event_2": (("#8a1230", "#d8142a"), "heaven", "sunset", "wealth_god", ("ingot", "money_bag"), said(
        "GOD OF|WEALTH|The more you hit, the more he brings", "財神|駕到|命中越多，財運越旺", "财神|驾到|命中越多，财运越旺",
        "เทพเจ้า|โชคลาภ|ยิ่งยิงโดน ยิ่งได้มาก", "ទេពលាភ|បាញ់ត្រូវកាន់តែច្រើន បានកាន់តែច្រើន", "THẦN|TÀI|Bắn trúng càng nhiều, quà càng lớn",
        "စီးပွားနတ်|ပစ်မှန်လေ ပိုရလေ")),
    "fish_event_3": (("#e83880", "#e83880"), "city", "sunset", Fig(taxi, zoom=.85), ("drum", "balloon"), said(
        "TUK-TUK|PARTY|Three rides, each richer", "嘟嘟車|派對|三趟旅程，一趟比一趟豐富", "嘟嘟车|派对|三趟旅程，一趟比一趟丰富",
        "ตุ๊กตุ๊ก|ปาร์ตี้|สามเที่ยว รางวัลเพิ่มทุกเที่ยว", "តុកតុក|ផាធី|បីជើង កាន់តែសម្បូរ", "TUK-TUK|TIỆC VUI|Ba chuyến, chuyến sau lớn hơn",
        "တုတ်တုတ်|ပါတီ|သုံးခေါက်၊ တစ်ခေါက်ထက် တစ်ခေါက် ပိုရ")),
    "fish_event_4": (("#18a088", "#0c8a70"), "sea", "morning", longboat, ("drum", "lotus"), said(
        "DRAGON|BOAT|Win the race and the feast", "龍舟|競渡|贏得比賽，享用盛宴", "龙舟|竞渡|赢得比赛，享用盛宴",
        "เรือ|มังกร|ชนะการแข่ง แล้วฉลองกัน", "ទូកនាគ|ឈ្នះការប្រណាំង និងពិធីបុណ្យ", "THUYỀN|RỒNG|Thắng cuộc đua, dự đại tiệc",
        "နဂါး|လှေ|ပြိုင်ပွဲနိုင်ပြီး ပွဲခံပါ")),
    "fish_event_5": (("#3a1a90", "#d01838"), "underwater", "night", Fig(ball, colour="#d01838", sign="crown", zoom=.8), ("chest", "shell"), said(
        "PEARL|JACKPOT|Each is won before it is full", "珍珠|彩金|每個彩池滿額前必中", "珍珠|彩金|每个彩池满额前必中",
        "แจ็กพอต|ไข่มุก|แตกก่อนเต็มทุกครั้ง", "ជែកផត|គុជ|ឈ្នះមុនពេលវាពេញ", "JACKPOT|NGỌC TRAI|Hũ nào cũng nổ trước khi đầy",
        "ပုလဲ|ဂျက်ပေါ့|မပြည့်မီ အမြဲပေါက်သည်")),
}
for name, (*scene, texts) in POSTERS.items():
    for language, told in texts.items():
        album.add(f"../web/posters/{language}/{name}", poster, language, *scene, *told, density=1, quality=78)
