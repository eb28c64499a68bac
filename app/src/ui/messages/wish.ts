// The answer to a wish. In the strip the robot gives it himself, when he is in the picture.
import { game, t } from '../kit/game';
import { mini } from '../kit/state';
import { toast } from './toasts';

export function tellWish(id: string): void {
  const { itemName, R } = game();
  if (!mini || !R.robot.talk) toast(() => t('toast.wish', { item: itemName(id) }), '⭐');
}
