// Every feature file of the simulation, one import each: loading it registers its functions in the table of hooks.
// A feature that is not imported here is off.
import './later-records';
