// Russian: the talk on the train: what the locals say on the way, how the robot answers, and the favours that passengers ask of him.
import type { TextTable } from '../api';

export const rideTalk: TextTable = {
  'p.granny.ride': 'Покачивает, как в том старом поезде. Сейчас усну, милок.',
  'p.student.ride': 'Ещё чуть быстрее — и я успею вовремя! Такого никогда не было!',
  'p.salaryman.ride': 'Простите… не разбудите на моей станции? Или на следующей. Любая подойдёт.',
  'p.traveler.ride': 'Я ночевала на сорока станциях. Лучшая скамейка — здесь. У меня список!',
  'p.foxlady.ride': 'Мы уже встречались в этом поезде. Ах, нет. Ещё встретимся. Какая я неосторожная.',

  'rr.kind.0': 'Устрою поудобнее.',
  'rr.kind.1': 'Спасибо, что рассказали.',
  'rr.kind.2': 'Чаю? Сейчас заварю.',
  'rr.brave.0': 'Здорово! А дальше?',
  'rr.brave.1': 'Я бы тоже рискнул!',
  'rr.brave.2': 'Держитесь — разгоняемся!',
  'rr.calm.0': 'Понятно. За окном тоже тихо.',
  'rr.calm.1': 'Я это запомню.',
  'rr.calm.2': 'Хорошо, когда дорога длинная.',

  'thing.0': 'зонт',
  'thing.1': 'старый фотоаппарат',
  'thing.2': 'варежку',
  'thing.3': 'ключ от лавки',
  'thing.4': 'сборник стихов',
  'thing.5': 'деревянную игрушку',

  'j.talk': 'Разговор в пути: {who}.',
  'j.story': 'История закончилась: {who}. ⭐+5',

  'j.errand.parcel': '{who} просит отвезти посылку на станцию {town}. Робот согласился.',
  'j.errand.find': '{who}: «Найдёшь {thing}?» Робот запомнил, где искать: {town}.',
  'j.errand.escort': '{who} просит проводить до станции {town}. Робот обещал.',
  'j.errand.fix': '{who}: «Починишь {thing}?» Робот забрал домой.',
  'j.errandDone.parcel': 'Посылка доставлена ({town}) — {who} благодарит. +{coins} 🪙',
  'j.errandDone.find': 'Робот нашёл {thing} ({town}) — {who} благодарит. +{coins} 🪙',
  'j.errandDone.escort': '{who} благополучно на месте ({town}). +{coins} 🪙',
  'j.errandDone.fix': 'Робот починил {thing} — {who} благодарит. +{coins} 🪙',
  'j.errandLate': '{who} больше не ждёт: просьба просрочена. ⭐−1',
  'toast.errand': '{who} просит помочь — {name} согласился',
  'toast.errandDone': '{name} помог — {who} благодарит +{coins} 🪙',

  'map.errands': 'Просьбы пассажиров',
  'map.noErrands': 'Пока никто не просил.',
  'er.parcel': '📦 посылка → {town} · {who} · {d} дн.',
  'er.find': '🔎 найти {thing} → {town} · {who} · {d} дн.',
  'er.escort': '🧒 проводить: {who} → {town} · {d} дн.',
  'er.fix': '🔧 починить {thing} · {who} · {d} дн.',
};
