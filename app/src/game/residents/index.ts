// Friends and neighbours; importing this file switches them on.
import './friendship';
