// What a player reads when the game itself can't start. The texts stand here because nothing else can be relied on by then.
const TEXTS: [language: string, text: string][] = [
  ['ru', 'Игра не запустилась. Ваше сохранение осталось на месте.'],
  ['ja', 'ゲームを起動できませんでした。セーブデータはそのまま残っています。'],
  ['zh', '游戏无法启动。你的存档仍然保留着。'],
  ['de', 'Das Spiel konnte nicht starten. Dein Spielstand ist noch da.'],
  ['en', 'The game could not start. Your saved game is still there.'],
];

export function showStartFailure(): void {
  const language = navigator.language.toLowerCase();
  const box = document.createElement('p');
  box.className = 'start-failure';
  box.textContent = (TEXTS.find(([id]) => language.startsWith(id)) ?? TEXTS[TEXTS.length - 1])[1];
  document.getElementById('app')?.append(box);
}
