export const ACTIVITIES = [
  { name: 'Sorting leaves by size', domain: 'Cognitive Development', video: true, minutes: 20 },
  { name: 'Clap and count', domain: 'Language Development', video: true, minutes: 15 },
  { name: 'Walk along the line', domain: 'Physical Development', video: true, minutes: 25 },
  { name: 'My family picture', domain: 'Creative Development', video: false, minutes: 30 },
];

export const guidePath = (place: number) => `learning/activity-${place + 1}.pdf`;
