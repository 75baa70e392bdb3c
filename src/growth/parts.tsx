export const STATUS_COLOR = { good: '#2BCA3C', severe: '#E31217', moderate: '#F58634', due: '#527CDC', upcoming: '#A66A00' };

/** Who isn't known to be a boy is drawn as a girl. */
export const drawnAs = (person: { beneficiary_type?: string; gender?: string | null }) => ({
  type: person.beneficiary_type,
  gender: person.gender === 'M' ? 'M' : 'F',
});
