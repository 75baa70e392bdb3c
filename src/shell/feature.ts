import type { Feature } from '../core/feature';

export default {
  screens: {
    PreHome: () => require('./home/PreHome').PreHome,
  },
} satisfies Feature;
