// Days, weeks and collections join the game; importing this file switches them on.
import './milestones';
import './new-day';
import './week';
