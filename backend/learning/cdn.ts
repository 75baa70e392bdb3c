import { publicFiles } from '../cdn';
import { pdfOf } from '../pdf';
import { ACTIVITIES, guidePath } from './activities';

export default publicFiles(
  Object.fromEntries(
    ACTIVITIES.map(({ name, domain, minutes }, place) => [
      guidePath(place),
      () => pdfOf(name, [domain, `Sit with the children in a circle and take ${minutes} minutes for it.`]),
    ]),
  ),
);
