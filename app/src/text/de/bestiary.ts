// German: the seven spirits that come later, what each class does in the night, the album’s hints and frames, and the night’s later lines.
import type { TextTable } from '../api';

export const bestiary: TextTable = {
  'yokai.kitsune.name': 'Kitsune',
  'yokai.kitsune.kind': 'listig',
  'yokai.kitsune.desc':
    'Ein Fuchsgeist im Dienst der Reisgottheit. Je älter, desto mehr Schwänze, bis zu neun. Eine Freundlichkeit vergisst er nie. Geradeaus geht er auch nie. Das findet er lustig.',
  'yokai.nekomata.name': 'Nekomata',
  'yokai.nekomata.kind': 'scheu',
  'yokai.nekomata.desc':
    'Eine Katze, deren Schwanz sich im Alter geteilt hat. In alten Geschichten tanzt sie nachts mit einem Tuch auf dem Kopf. Sie hängt an ihren Menschen. Überraschst du sie, war sie nie da.',
  'yokai.bakezori.name': 'Bakezōri',
  'yokai.bakezori.kind': 'laut',
  'yokai.bakezori.desc':
    'Eine Strohsandale, die nach hundert Jahren im Schrank lebendig wurde. Sie hat ein Auge, dünne Beine und ein Lied. Nachts rennt sie durchs Haus und singt es. Sie tut niemandem etwas. Sie ist nur laut.',
  'yokai.chochin.name': 'Chōchin-obake',
  'yokai.chochin.kind': 'laut',
  'yokai.chochin.desc':
    'Eine alte Papierlaterne. Eines Tages riss das Papier, und der Riss wurde ein Mund mit langer Zunge. Sie springt die Leute im Dunkeln an, brüllt und lacht. Sonst tut sie nichts, aber das sehr laut.',
  'yokai.kappa.name': 'Kappa',
  'yokai.kappa.kind': 'gutmütig',
  'yokai.kappa.desc':
    'Ein Flussbewohner mit einer Schale Wasser auf dem Kopf. So höflich, dass er jede Verbeugung erwidert und alles verschüttet. Er mag Gurken und Ringkämpfe. Wer nett zu ihm ist, findet morgens Fisch vor der Tür.',
  'yokai.karakasa.name': 'Karakasa',
  'yokai.karakasa.kind': 'gutmütig',
  'yokai.karakasa.desc':
    'Ein alter Papierschirm mit einem Auge, einem Bein und sehr langer Zunge. Bei Regen hüpft er den Leuten nach, weil er wieder getragen werden will. Lass ihn unters Dach, und er lässt ein paar Bambusrippen da.',
  'yokai.tengu.name': 'Tengu',
  'yokai.tengu.kind': 'Herr des Berges',
  'yokai.tengu.desc':
    'Ein Berggeist mit rotem Gesicht, langer Nase und einem Fächer, der Stürme macht. Er kennt jeden Pfad und führt Verirrte hinab. Die Stolzen setzt er auf die höchste Zeder, zum Nachdenken.',

  'ycls.shifty.d': 'Wechselt nachts auf halbem Weg die Spur.',
  'ycls.shy.d': 'Läuft weg, wenn du ihn verpasst, und verspricht, ein andermal zu kommen.',
  'ycls.noisy.d': 'Verpasst du ihn, weckt er die Fahrgäste: Der Komfort sinkt.',
  'ycls.kind.d': 'Rechtzeitig empfangen, bleibt er im Garten und lässt ein Geschenk da.',
  'ycls.boss.d': 'Kommt alle 7 Nächte. Springt zwischen den Spuren, Punkte ×3.',

  'ui.tabDecor': 'Deko',
  'album.total': 'Sammlung {n}/{max}',
  'album.hintBoss': 'Der Herr des Berges kommt alle {n} Nächte',
  'album.hintYokai': 'Kommt ab Nacht {n}',
  'album.hintFirst': 'Kommt schon in der ersten Nacht',
  'album.hintDecor': 'Gibt es in: {towns} · {p} 🪙',
  'album.hintPass': 'Erscheint ab Tag {day}',
  'album.hintPass0': 'Kommt mit dem Bummelzug',
  'album.decorComfort': 'Komfort +{n}%',
  'album.goldKodama': 'Goldene Kodama gesehen: {n}',
  'album.tapHint': 'Umriss antippen für einen Hinweis',
  'rar.common': 'gewöhnlich',
  'rar.rare': 'selten',
  'rar.gold': 'golden',

  'night.ready': 'Aufgeladen! {name}s Kunststück: der Knopf unten',
  'night.readyKeys': 'Aufgeladen! {name}s Kunststück: Knopf unten, Leertaste oder doppelt tippen',
  'night.noisy': 'Laute Yokai haben die Fahrgäste geweckt: {n}',
  'night.mult': 'Selbst gespielt: Belohnung ×{x}',
  'night.boss': 'Nacht des Tengu',
  'night.bossSub': 'Alle 7 Nächte. Der Tengu springt zwischen den Spuren — Punkte ×3',
};
