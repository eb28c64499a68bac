// German: the talk on the train: what the locals say on the way, how the robot answers, and the favours that passengers ask of him.
import type { TextTable } from '../api';

/**
 * Provides German lines for conversations in the train and for errands from request to thanks. The
 * 'thing' entries include an accusative article because they are inserted as objects: 'einen
 * Schirm' turns 'er.find' into '🔎 einen Schirm finden → …', where the nominative 'ein Schirm'
 * would be bad grammar. Errands share the kinds parcel, find, escort and fix across 'j.errand',
 * 'j.errandDone' and 'er', so a new kind needs an entry in all three groups. The fix lines have no
 * {town}, since the robot takes the object along. The ⭐+5 and ⭐−1 are literal and must follow the
 * real rewards.
 */
export const rideTalk: TextTable = {
  'p.granny.ride': 'Der schaukelt wie der alte Zug. Gleich schlafe ich ein, mein Junge.',
  'p.student.ride': 'Noch schneller, und ich bin pünktlich! Das gab’s noch nie!',
  'p.salaryman.ride':
    'Verzeihung … könnte mich jemand an meiner Station wecken? Oder an der nächsten. Beides ist recht.',
  'p.traveler.ride':
    'Ich habe schon auf vierzig Bahnhöfen geschlafen. Hier steht die beste Bank. Ich führe eine Liste!',
  'p.foxlady.ride': 'Wir sind uns in diesem Zug schon begegnet. Ach nein. Das kommt erst noch. Wie unachtsam von mir.',

  'rr.kind.0': 'Ich sorge dafür, dass du bequem sitzt.',
  'rr.kind.1': 'Danke, dass du mir das erzählt hast.',
  'rr.kind.2': 'Etwas Tee? Ich mache welchen.',
  'rr.brave.0': 'Toll! Und dann?',
  'rr.brave.1': 'Das hätte ich auch gewagt!',
  'rr.brave.2': 'Festhalten — wir werden schneller!',
  'rr.calm.0': 'Verstehe. Draußen ist es auch still.',
  'rr.calm.1': 'Das merke ich mir.',
  'rr.calm.2': 'Es ist gut, wenn der Weg lang ist.',

  'thing.0': 'einen Schirm',
  'thing.1': 'eine alte Kamera',
  'thing.2': 'einen Fäustling',
  'thing.3': 'den Ladenschlüssel',
  'thing.4': 'einen Gedichtband',
  'thing.5': 'ein Holzspielzeug',

  'j.talk': 'Gespräch unterwegs: {who}.',
  'j.story': 'Eine Geschichte ging zu Ende: {who}. ⭐+5',

  'j.errand.parcel': '{who} schickt ein Paket zum Bahnhof {town}. Der Roboter hat zugesagt.',
  'j.errand.find': '{who}: „Findest du {thing}?“ Der Roboter merkt sich, wo: {town}.',
  'j.errand.escort': '{who} braucht Begleitung bis zum Bahnhof {town}. Der Roboter hat es versprochen.',
  'j.errand.fix': '{who}: „Kannst du {thing} reparieren?“ Der Roboter hat das Stück mitgenommen.',
  'j.errandDone.parcel': 'Paket zugestellt ({town}) — {who} sagt danke. +{coins} 🪙',
  'j.errandDone.find': 'Der Roboter hat {thing} gefunden ({town}) — {who} sagt danke. +{coins} 🪙',
  'j.errandDone.escort': '{who} ist gut angekommen ({town}). +{coins} 🪙',
  'j.errandDone.fix': 'Der Roboter hat {thing} repariert — {who} sagt danke. +{coins} 🪙',
  'j.errandLate': '{who} wartet nicht mehr: zu spät für den Gefallen. ⭐−1',
  'toast.errand': '{who} bittet um Hilfe — {name} sagt zu',
  'toast.errandDone': '{name} hat geholfen — {who} sagt danke +{coins} 🪙',

  'map.errands': 'Gefallen für Fahrgäste',
  'map.noErrands': 'Bisher hat niemand gefragt.',
  'er.parcel': '📦 Paket → {town} · {who} · {d} T.',
  'er.find': '🔎 {thing} finden → {town} · {who} · {d} T.',
  'er.escort': '🧒 {who} begleiten → {town} · {d} T.',
  'er.fix': '🔧 {thing} reparieren · {who} · {d} T.',
};
