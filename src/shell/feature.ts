import type { Feature } from '../core/feature';

export default {
  screens: {
    More: () => require('./more/More').More,
    PreHome: () => require('./home/PreHome').PreHome,
  },
} satisfies Feature;
