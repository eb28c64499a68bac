// German: the people of the eight cities who ride along: who they are, what they chat about, and the stories some tell over three rides.
import type { TextTable } from '../api';

export const cityRiders: TextTable = {
  'p.p_kanazawa_0.name': 'Meister Kinoshita',
  'p.p_kanazawa_0.bio': 'Schlägt Gold dünner als ein Atemzug. Hat seit vierzig Jahren nicht bei der Arbeit geniest.',
  'p.p_kanazawa_0.s0': 'Ich schlage Gold. Zehntausend Schläge, und dann fängt man an zu zählen.',
  'p.p_kanazawa_0.s1': 'Meine Hände zittern jetzt. Das Gold hat es vor mir gemerkt. Wenigstens tratscht es nicht.',
  'p.p_kanazawa_0.s2':
    'Da habe ich es dem Nachbarsmädchen beigebracht. Gestern schwebte ihr Blatt. Früher konnten meine das.',
  'p.p_kanazawa_0.end': 'Hier. Ein Stück von ihrem ersten guten Blatt. Trag es. Und nicht niesen.',
  'p.p_kanazawa_0.talk.0': 'Sie schlägt jetzt besser als ich. Ich fege. So golden war der Besen noch nie.',

  'p.p_kanazawa_1.name': 'Asami',
  'p.p_kanazawa_1.bio': 'Macht Wagashi in einem Laden, der älter ist als die Bahn. Im Herbst verkauft sie den Mond.',
  'p.p_kanazawa_1.talk.0': 'Tabemasshi! So sagt man bei uns: Greif zu. Du auch. Na gut, dann halt es und schau.',
  'p.p_kanazawa_1.talk.1': 'Das hier heißt „Erster Reif“. Es ist auch genauso schnell weg.',
  'p.p_kanazawa_1.talk.2': 'Omas Form hat einen Riss. Deshalb lächeln alle unsere Zuckerfische.',
  'p.p_kanazawa_1.talk.3': 'Heute gibt es Wolke mit Bohnenmus. Gestern gab es Pfütze. Wir richten uns nach dem Wetter.',

  'p.p_kanazawa_2.name': 'Fischhändler Gen',
  'p.p_kanazawa_2.bio': 'Steht vor den Fischen auf. Verkauft, bis er einschläft, und danach noch ein bisschen.',
  'p.p_kanazawa_2.talk.0': 'Seit zwei auf den Beinen. Wenn ich schnarche, ist das das Meer. Das weckt man nicht.',
  'p.p_kanazawa_2.talk.1': 'Im Winter Krabben, davor Gelbschwanz. Im Sommer verkaufe ich Schatten.',
  'p.p_kanazawa_2.talk.2': 'Guter Fang heute. Ein Tintenfisch wollte sich schriftlich beschweren.',
  'p.p_kanazawa_2.talk.3': 'Du riechst nach Öl, ich nach Fisch. Unsere Plätze nimmt uns keiner weg.',

  'p.p_tokyo_0.name': 'Tetsu-san',
  'p.p_tokyo_0.bio': 'Bläst Glas in der Altstadt und schimpft auf die neue. Er meint es nicht so.',
  'p.p_tokyo_0.s0': 'Glas ist Atem, der geblieben ist. Meiner hängt auf fremden Veranden.',
  'p.p_tokyo_0.s1':
    'Vor meinen Ofen haben sie einen Turm gebaut. Ein Jahr lang habe ich ihn beschimpft. Schöne Lichter, zugegeben.',
  'p.p_tokyo_0.s2': 'Das alte Windspiel meiner Frau hat einen Riss. Es klingt noch, nur kürzer. Wie ich.',
  'p.p_tokyo_0.end': 'Für deinen Zug habe ich eins gemacht. Da, hängt schon. Nicht danken. Hinhören.',
  'p.p_tokyo_0.talk.0': 'Zu meiner Zeit waren die Züge lauter. Deiner ist auch laut. Gut so.',

  'p.p_tokyo_1.name': 'Misaki',
  'p.p_tokyo_1.bio': 'Arbeitet im Büro. Freitags entkommt sie, montags ist sie wieder da.',
  'p.p_tokyo_1.talk.0': 'Verzeihung, ginge es etwas langsamer? Ich habe nur zwei Tage.',
  'p.p_tokyo_1.talk.1': 'Mein Telefon ist aus. Im Kopf klingelt es trotzdem weiter.',
  'p.p_tokyo_1.talk.2': 'Mein Chef findet, ich sehe erholt aus. Das liegt am Licht, habe ich gesagt.',
  'p.p_tokyo_1.talk.3': 'An dem kleinen Bahnhof steht ein Baum. An den denke ich in Besprechungen.',

  'p.p_tokyo_2.name': 'Kenta',
  'p.p_tokyo_2.bio': 'Kennt alle Fahrpläne auswendig. Auch die abgeschafften.',
  'p.p_tokyo_2.talk.0': 'Krass, ein echter Lokführer! Darf ich vierzig Sachen fragen? Okay, neununddreißig!',
  'p.p_tokyo_2.talk.1': 'Hör mal! Ta-tamm, ta-tamm. Das sind 25-Meter-Schienen!',
  'p.p_tokyo_2.talk.2': 'An der Brücke waren wir elf Sekunden zu spät. Die besten elf Sekunden überhaupt!',
  'p.p_tokyo_2.talk.3': 'Mama sagt, aus Zügen wächst man raus. Bist du rausgewachsen? Na also!',

  'p.p_kamakura_0.name': 'Joe',
  'p.p_kamakura_0.bio': 'Früher ritt er große Wellen. Heute lässt er den kleinen den Vortritt.',
  'p.p_kamakura_0.s0': 'Ich kam für einen Sommer her. Das war vor vierzig Sommern. Die Welle war gut.',
  'p.p_kamakura_0.s1': 'Mein Knie sagt nein. Das Meer sagt komm. Also sitze ich dazwischen und trinke Kaffee.',
  'p.p_kamakura_0.s2':
    'Mein Brett hat jetzt der Junge von nebenan. Neunmal fiel er rein, beim zehnten Mal stand er. Ich habe gebrüllt, bis die Möwen gingen.',
  'p.p_kamakura_0.end': 'Nimm die Hortensie hier und steck sie dir an. Die blüht im Regen. So muss man das machen.',
  'p.p_kamakura_0.talk.0': 'Ein Zug ist auch nur eine lange Welle. Man wartet, sie kommt, man springt auf.',

  'p.p_kamakura_1.name': 'Schwester Ryoen',
  'p.p_kamakura_1.bio': 'Eine Zen-Nonne. Das hier ist länger als die meisten ihrer Sätze.',
  'p.p_kamakura_1.talk.0': '… Ja.',
  'p.p_kamakura_1.talk.1': 'Der Tee ist heiß. Das ist alles.',
  'p.p_kamakura_1.talk.2': 'Ich habe das Laub gefegt. Es kam neues. Gut.',
  'p.p_kamakura_1.talk.3': 'Du summst. Ich sitze. Beides ist Arbeit.',

  'p.p_kamakura_2.name': 'Koharu',
  'p.p_kamakura_2.bio': 'Angelt jeden Tag nach der Schule. Die Fische kennen inzwischen seinen Stundenplan.',
  'p.p_kamakura_2.talk.0': 'Ich hatte fast einen, sooo groß! Na ja, so groß. Aber riesige Augen!',
  'p.p_kamakura_2.talk.1': 'Kann man vom Zug aus angeln? Ich brauch nur eine richtig lange Schnur.',
  'p.p_kamakura_2.talk.2': 'Die Hafenkatze kriegt die Hälfte. Sie sagt, das ist die Regel.',
  'p.p_kamakura_2.talk.3': 'Pst! Wenn wir leise sind, hat der Köder keine Angst vor dem Tunnel.',

  'p.p_hakone_0.name': 'Meister Taku',
  'p.p_hakone_0.bio': 'Baut Kästchen, die nicht aufgehen wollen. Versteht sich gut mit ihnen.',
  'p.p_hakone_0.s0': 'Ein Trickkästchen. Zweiundsiebzig Züge. Fünfzig davon sind Geduld.',
  'p.p_hakone_0.s1': 'Mit meinem Bruder gebaut. Dann kam der Streit. Die letzten drei Züge kennt er, den Rest ich.',
  'p.p_hakone_0.s2':
    'Er hat geschrieben. Eine Zeile: links, hoch, links. Zwanzig Jahre, und Briefe kann er immer noch nicht.',
  'p.p_hakone_0.end': 'Mach du. Links, hoch, links. Na bitte! Zwei Sake-Schälchen. Er hat es also immer gewusst.',
  'p.p_hakone_0.talk.0': 'Neues Kästchen. Neunzig Züge. Mein Bruder sagt: zu leicht.',

  'p.p_hakone_1.name': 'Okami Fumiko',
  'p.p_hakone_1.bio': 'Führt ein Gasthaus an der heißen Quelle. Erst verbeugt sie sich, dann fragt sie.',
  'p.p_hakone_1.talk.0': 'Herzlich willkommen! Ach, das ist ja Ihr Zug. Dann sind Sie dran.',
  'p.p_hakone_1.talk.1': 'Ein Gast ist in unseren Pantoffeln abgereist. Wir wünschen den Pantoffeln eine gute Reise.',
  'p.p_hakone_1.talk.2': 'Der Berg dampft, das Bad dampft, der Reis dampft. Man sieht nichts, aber es ist gemütlich.',
  'p.p_hakone_1.talk.3': 'Wenn Sie einmal bei uns übernachten, wärmen wir Öl statt Wasser.',

  'p.p_hakone_2.name': 'Ehepaar Ono',
  'p.p_hakone_2.bio': 'Fünfzig Jahre verheiratet. Zum Jubiläum fahren sie einmal diese Strecke.',
  'p.p_hakone_2.talk.0': 'Vor fünfzig Jahren haben wir diesen Zug verpasst. Heute waren wir zwei Stunden früher da.',
  'p.p_hakone_2.talk.1': 'Er schnarcht, ich summe. Nach fünfzig Jahren ist es fast ein Lied.',
  'p.p_hakone_2.talk.2': 'Dasselbe Fenster, derselbe Berg. Nur die Hüte sind neu.',
  'p.p_hakone_2.talk.3': 'Heute wird nicht gestritten, so ist es ausgemacht. Das holen wir morgen nach.',

  'p.p_kyoto_0.name': 'Tome-san',
  'p.p_kyoto_0.bio': 'Führt den Laden für Eingelegtes in neunter Generation. Der Stein auf dem Fass ist noch älter.',
  'p.p_kyoto_0.s0': 'Oideyasu, willkommen! Unser Fass ist zweihundert Jahre alt. Ich leiste ihm nur Gesellschaft.',
  'p.p_kyoto_0.s1':
    'Mein Sohn macht was mit Computern. Sonntags riecht er den Laden schon an der Ecke. Die nassen Augen, sagt er, kommen vom Wind.',
  'p.p_kyoto_0.s2':
    'Letzten Sonntag hat er den Stein gehoben, ganz allein. Und richtig wieder hingelegt. Beigebracht habe ich ihm das nie.',
  'p.p_kyoto_0.end':
    'Im Frühjahr fängt er an. Die zehnte Generation! Da, ein Gläschen für unterwegs. Ookini, mein Junge.',
  'p.p_kyoto_0.talk.0': 'Er salzt zu viel. Habe ich früher auch. Das Fass verzeiht.',

  'p.p_kyoto_1.name': 'Weber Shin',
  'p.p_kyoto_1.bio': 'Sein Webstuhl füllt das ganze Haus. Er selbst schläft irgendwo zwischen den Fäden.',
  'p.p_kyoto_1.talk.0': 'Links, rechts, schlagen. Dein Zug macht das auch. Was webst du?',
  'p.p_kyoto_1.talk.1': 'Ein Gürtel, vier Monate. Die Leute fragen, ob es schneller geht. Schlechter geht es.',
  'p.p_kyoto_1.talk.2': 'Dreitausend Fäden. Heute ist einer gerissen. Ich wusste gleich, welcher. Immer der.',
  'p.p_kyoto_1.talk.3': 'Einen Faden habe ich schief eingewebt. Damit die Seide nicht eitel wird.',

  'p.p_kyoto_2.name': 'Aoi',
  'p.p_kyoto_2.bio': 'Auf Klassenfahrt. Hat ihre Klasse verloren, aber nicht die gute Laune.',
  'p.p_kyoto_2.talk.0': 'Ist das der Bus zum Goldenen Tempel? Nicht? Egal, das hier ist viel krasser!',
  'p.p_kyoto_2.talk.1': 'Tausend Tore! Bis zweihundert hab ich gezählt, dann kamen die Selfies.',
  'p.p_kyoto_2.talk.2': 'Fürs Referat brauchen wir was Historisches. Darf ich dich nehmen? Du siehst genau so aus!',
  'p.p_kyoto_2.talk.3': 'Der Lehrer hat uns viermal gezählt. Einmal war einer zu viel. Warst du das?',

  'p.p_osaka_0.name': 'Masa',
  'p.p_osaka_0.bio': 'Wendet Takoyaki am Kanal. Vierzig auf einmal, und redet dabei durch.',
  'p.p_osaka_0.s0': 'Maido, grüß dich! Takoyaki ist einfach: außen rund, innen weich. Wie ich.',
  'p.p_osaka_0.s1':
    'Nebenan hat eine große Kette aufgemacht. Neon, Musik, ein tanzender Krake. Ich hatte eine Lampe und einen Hocker.',
  'p.p_osaka_0.s2': 'Eines Nachts ging deren Krake kaputt. Ich habe ihm den Arm geflickt. Jetzt isst ihr Koch bei mir.',
  'p.p_osaka_0.end': 'Da, meine alte Happi-Jacke! Zwanzig Jahre Soße drauf. Das ist Glück, bloß nicht waschen!',
  'p.p_osaka_0.talk.0': 'Iss, solange es heiß ist! Ach, du kannst ja nicht. Dann riech, solange es heiß ist!',

  'p.p_osaka_1.name': 'Kazuko-obachan',
  'p.p_osaka_1.bio': 'Hat für jeden ein Bonbon. Auch für die, die nicht gefragt haben.',
  'p.p_osaka_1.talk.0': 'Da, mein Junge, ein Bonbon. Und eins für deinen Freund. Keiner da? Dann nimm zwei.',
  'p.p_osaka_1.talk.1': 'Der Leopard auf meiner Bluse? Der guckt nur so. Der war im Angebot.',
  'p.p_osaka_1.talk.2': 'Dünn bist du, mein Junge. Ölen die dich auch ordentlich?',
  'p.p_osaka_1.talk.3': 'Ich wollte nur zwei Stationen mit. Aber wir reden so schön, da bleibe ich sitzen.',

  'p.p_osaka_2.name': 'Ryu',
  'p.p_osaka_2.bio': 'Junger Komiker. Probiert seine Witze erst an Robotern aus: Die werfen nichts.',
  'p.p_osaka_2.talk.0': 'Warum war der Lokführer beim Arzt? Er hatte Zug abbekommen! … Blink mal, wenn du lachst.',
  'p.p_osaka_2.talk.1': 'Mein Partner ist weg. Willst du den Job? Du verziehst so schön keine Miene.',
  'p.p_osaka_2.talk.2': 'Gestern hat einer gelacht! Er war im falschen Saal, aber immerhin!',
  'p.p_osaka_2.talk.3': 'Ich hab jetzt eine Roboternummer. Das letzte Wort hast du: Bzzt.',

  'p.p_nara_0.name': 'Meister Hideo',
  'p.p_nara_0.bio': 'Macht Tusche aus Ruß, im Winter, mit bloßen Händen. Sein weißes Hemd ist eine Legende.',
  'p.p_nara_0.s0': 'In meinem Schuppen brennen zweihundert Lämpchen. Ich sammle ihren Rauch. Einer muss es ja tun.',
  'p.p_nara_0.s1':
    'Tusche muss fünf Jahre ruhen. Ich mache sie für Leute, die noch gar nicht wissen, was sie schreiben.',
  'p.p_nara_0.s2':
    'Ein Stück aus meinem ersten Winter kam zurück. Eine Frau hat damit vierzig Jahre lang ihrer Schwester geschrieben. So viel blieb übrig.',
  'p.p_nara_0.end': 'Der Rest ist für dich. Er reicht für eine Zeile. Lass dir Zeit.',
  'p.p_nara_0.talk.0': 'Du hast Ruß am Ellbogen. Guter Ruß. Lass ihn dran.',

  'p.p_nara_1.name': 'Mei',
  'p.p_nara_1.bio': 'Kennt jeden Hirsch in Nara beim Namen. Die Hirsche kennen ihren.',
  'p.p_nara_1.talk.0': 'Das ist Momo, das Goro und das Keks. Der hat meine Hausaufgaben gefressen. Echt!',
  'p.p_nara_1.talk.1': 'Du musst dich zuerst verbeugen. Tiefer! So, jetzt mag er dich.',
  'p.p_nara_1.talk.2': 'Goro ist mal in den Zug gestiegen. Ohne Fahrkarte, aber mit Verbeugung.',
  'p.p_nara_1.talk.3': 'Im Frühling kommen die Kitze. Ich hab schon eine Namensliste. Die ist sooo lang!',

  'p.p_nara_2.name': 'Mönch Kaku',
  'p.p_nara_2.bio': 'Ein Pilgermönch. Geht zu Fuß von Tempel zu Tempel. Bei Regen nimmt er den Zug.',
  'p.p_nara_2.talk.0': 'Der Weg ist das Ziel. Meine Füße freuen sich trotzdem über den Sitz.',
  'p.p_nara_2.talk.1':
    'Im vierten Tempel ließ ich meinen Stab stehen. Im fünften fand ich ihn wieder. Er ist besser zu Fuß.',
  'p.p_nara_2.talk.2': 'Dreiunddreißig Tempel. Ich bin beim neunten. Oder beim zehnten. Ich gehe zurück und sehe nach.',
  'p.p_nara_2.talk.3': 'Ich habe um Sonne gebeten. Jemand anders um Regen. Er war früher auf.',

  'p.p_hiroshima_0.name': 'Daisuke',
  'p.p_hiroshima_0.bio': 'Züchtet Austern auf Flößen in der Bucht. Redet mit ihnen. Die Antworten sind kurz.',
  'p.p_hiroshima_0.s0': 'Eine Auster sitzt zwei Jahre still, und alle sind zufrieden mit ihr. Guter Beruf, was?',
  'p.p_hiroshima_0.s1':
    'Der Taifun hat neun Flöße mitgenommen. Ich stand am Steg und zählte die drei, die noch da waren. Die ganze Nacht.',
  'p.p_hiroshima_0.s2':
    'Am Morgen kam das ganze Dorf mit Seilen und Brettern. Geredet hat kaum einer. Neun haben wir gebaut.',
  'p.p_hiroshima_0.end': 'Hier, die erste Schale von den neuen Flößen. Leg sie hin, wo du sie siehst. Neun von neun.',
  'p.p_hiroshima_0.talk.0': 'Zwölf Flöße, die See ist ruhig. Ich zähle trotzdem. Gewohnheit.',

  'p.p_hiroshima_1.name': 'Yuki',
  'p.p_hiroshima_1.bio': 'Macht Pinsel in Kumano. Jedes Haar war beim Vorstellungsgespräch.',
  'p.p_hiroshima_1.talk.0': 'Ein Haar führt, die anderen folgen. Frag nicht, welches.',
  'p.p_hiroshima_1.talk.1': 'Deine Antenne gäbe einen guten Pinselstiel ab. Ich schaue nur.',
  'p.p_hiroshima_1.talk.2': 'Siebzig Schritte für einen Pinsel. Und dann staubt einer das Regal damit ab.',
  'p.p_hiroshima_1.talk.3': 'Den neuen habe ich im Zug getestet. Siehst du die Zitterlinie? Das war die Brücke.',

  'p.p_hiroshima_2.name': 'Chiyo-san',
  'p.p_hiroshima_2.bio': 'Presst Ahornblätter in einem Buch, das sie nie zu Ende liest.',
  'p.p_hiroshima_2.talk.0': 'Das hier fiel mir auf den Hut. Ich glaube, mit Absicht.',
  'p.p_hiroshima_2.talk.1': 'Die roten sind so laut. Ich mag die, die sich nicht entscheiden können.',
  'p.p_hiroshima_2.talk.2': 'Setzt du dich kurz auf das Buch, mein Junge? Du bist so schön schwer.',
  'p.p_hiroshima_2.talk.3': 'Ich bin auf Seite vierzig. Da ist seit elf Jahren Herbst.',
};
