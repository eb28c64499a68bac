// Every feature file of the simulation, one import each: loading it registers its functions in the table of hooks.
// A feature that is not imported here is off.
import './later-records';
import './clock/calendar';
import './clock/places';
import './clock/play-hours';
import './robot/activities';
import './robot/activity-end';
import './robot/activity-minutes';
import './robot/body/update';
import './robot/day-plan';
import './robot/memories';
import './robot/name';
import './robot/needs';
import './robot/speech';
import './station/building-choice';
import './station/building-site';
import './station/buildings';
import './station/cat';
import './station/costs';
import './station/residents-life';
import './station/station-day';
import './weather/minute';
import './weather/now';
import './weather/plan';
