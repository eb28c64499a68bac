// The console object's operations by topic; importing this file switches them on.
import './clock';
import './economy';
import './finds';
import './homecoming';
import './inner-life';
import './moments';
import './nights';
import './pack';
import './places';
import './simulation';
import './sites';
import './station';
import './trips';
import './wider-world';
import './world';
import './yokai';
