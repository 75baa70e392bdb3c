/*
 * Tells testers in two notes which events and trainings the sample data holds, and which screens
 * only a message opens.
 */
import { samples } from '../samples';

export default samples({
  title: 'Events and infrastructure',
  notes: () => [
    'Bhawanipur 1 has a VHSND and a first CBE theme from the 1st, two attended trainings, and checklists of 30, 89 and 90 days ago. Rampur Khas has nothing.',
    'Only a message opens "AWC Infra", "CheckListScreen", "AWCDate", "ViewVHSND" and "EventsDetails" (with an id, and the screenName "Yoga Day", "VHSND" or "CBE").',
  ],
});
