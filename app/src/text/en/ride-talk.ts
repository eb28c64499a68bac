// English: the talk on the train: what the locals say on the way, how the robot answers, and the favours that passengers ask of him.
import type { TextTable } from '../api';

/**
 * A favour of each kind (parcel, find, escort, fix) has three lines: j.errand when it is agreed,
 * j.errandDone when it is done, and er for the map's list. A new kind needs all three. The thing
 * texts bring their own article, since the favour lines put none before {thing}: "an old camera"
 * gives "Fixed an old camera". Lines for fix have no {town}, as that work is done at home. The
 * stars in j.story (+5) and j.errandLate (−1) are written out, unlike {coins}, so they must be
 * kept equal to what the game really gives or takes.
 */
export const rideTalk = {
  'p.granny.ride': 'This train rocks just like the old one. I’ll be asleep in a minute, dear.',
  'p.student.ride': 'If we go any faster, I’ll be on time! That’s never happened!',
  'p.salaryman.ride': 'Excuse me… could you wake me at my stop? Or at the next one. Either is fine.',
  'p.traveler.ride': 'I’ve slept at forty stations. This one has the best bench. I keep a list!',
  'p.foxlady.ride': 'We have met on this train before. Ah, no. We are going to. How careless of me.',

  'rr.kind.0': 'I’ll make sure you’re comfortable.',
  'rr.kind.1': 'Thank you for telling me.',
  'rr.kind.2': 'Some tea? I’ll make it.',
  'rr.brave.0': 'Great! And then what?',
  'rr.brave.1': 'I’d have taken that chance too!',
  'rr.brave.2': 'Hold on — we’re speeding up!',
  'rr.calm.0': 'I see. It’s quiet outside, too.',
  'rr.calm.1': 'I’ll remember that.',
  'rr.calm.2': 'It’s good when the road is long.',

  'thing.0': 'an umbrella',
  'thing.1': 'an old camera',
  'thing.2': 'a mitten',
  'thing.3': 'the shop key',
  'thing.4': 'a book of poems',
  'thing.5': 'a wooden toy',

  'j.talk': 'A chat on the way: {who}.',
  'j.story': 'A story ended: {who}. ⭐+5',

  'j.errand.parcel': '{who}: “Take a parcel to {town}?” The robot agreed.',
  'j.errand.find': '{who}: “Find {thing} in {town}?” The robot will remember.',
  'j.errand.escort': 'To see {who} to {town}. The robot promised.',
  'j.errand.fix': '{who}: “Can you fix {thing}?” The robot took it home.',
  'j.errandDone.parcel': 'Parcel delivered ({town}) — {who} says thanks. +{coins} 🪙',
  'j.errandDone.find': 'Found {thing} ({town}) — {who} says thanks. +{coins} 🪙',
  'j.errandDone.escort': 'Saw {who} to {town}. +{coins} 🪙',
  'j.errandDone.fix': 'Fixed {thing} — {who} says thanks. +{coins} 🪙',
  'j.errandLate': 'Too late for a favour: {who}. ⭐−1',
  'toast.errand': '{who} asks for help — {name} agreed',
  'toast.errandDone': '{name} did a favour ({who}) +{coins} 🪙',

  'map.errands': 'Passengers’ favours',
  'map.noErrands': 'Nobody has asked yet.',
  'er.parcel': '📦 parcel → {town} · {who} · {d} d',
  'er.find': '🔎 find {thing} → {town} · {who} · {d} d',
  'er.escort': '🧒 see {who} → {town} · {d} d',
  'er.fix': '🔧 fix {thing} · {who} · {d} d',
} satisfies TextTable;
