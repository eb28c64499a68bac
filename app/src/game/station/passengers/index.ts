// Everything about the passengers at the home station; importing this file switches them on.
import './platform';
import './ratings';
