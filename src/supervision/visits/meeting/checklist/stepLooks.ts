import type { IconName } from '../../../../ui/Icon';

const STEPS: Partial<Record<string, { icon: IconName; note: string }>> = {
  Quality: { icon: 'star-check', note: 'Quality' },
  Monitoring: { icon: 'clipboard-text-search', note: 'Record Keeping' },
  Services: { icon: 'hand-heart', note: 'Services to be availed' },
  Counselling: { icon: 'account-voice', note: 'Maternal Counselling' },
  Supplementation: { icon: 'pill', note: 'Micro-nutrient Supplementation' },
  Assessment: { icon: 'clipboard-check', note: 'Assessment' },
  'Pre-school': { icon: 'human-male-board', note: 'Pre-school education materials' },
  SNP: { icon: 'bowl-mix', note: 'SNP' },
  Infra: { icon: 'office-building', note: 'Hygiene and infrastructure' },
  'Growth-monitoring': { icon: 'human-male-height', note: 'Growth monitoring' },
  Tevrin: { icon: 'sprout', note: 'Tevrin Anganwadi' },
};

export const lookOfStep = (label: string): { icon: IconName; note: string } => STEPS[label] ?? { icon: 'star-check', note: '' };
