// What a player reads in place of the game: when it can't start, and when another window has taken it over. The texts stand
// here because nothing else can be relied on by then.
import { QM } from './qm';

const TEXTS = {
  failed: {
    en: 'The game could not start. Your saved game is still there.',
    ru: 'Игра не запустилась. Ваше сохранение осталось на месте.',
    ja: 'ゲームを起動できませんでした。セーブデータはそのまま残っています。',
    zh: '游戏无法启动。你的存档仍然保留着。',
    de: 'Das Spiel konnte nicht starten. Dein Spielstand ist noch da.',
  },
  elsewhere: {
    en: 'The game goes on in another window. Click to play here.',
    ru: 'Игра продолжается в другом окне. Нажмите, чтобы играть здесь.',
    ja: 'ゲームは別のウィンドウで続いています。クリックするとここで遊べます。',
    zh: '游戏正在另一个窗口中进行。点击即可在这里玩。',
    de: 'Das Spiel läuft in einem anderen Fenster weiter. Klick, um hier zu spielen.',
  },
};

export function showNotice(id: keyof typeof TEXTS, onClick?: () => void): void {
  const texts: Record<string, string> = TEXTS[id];
  const language = (QM.Game?.state?.lang ?? navigator.language).slice(0, 2).toLowerCase();
  const box = document.createElement(onClick ? 'button' : 'p');
  box.className = 'page-notice';
  box.textContent = Object.hasOwn(texts, language) ? texts[language] : texts.en;
  if (onClick) box.addEventListener('click', onClick);
  document.getElementById('app')?.append(box);
}
