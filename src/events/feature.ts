import type { Feature } from '../core/feature';
import { vhsndSlice } from './vhsnd/slice';

export default {
  screens: {
    Events: () => require('./Events').Events,
    AdditionVHSND: () => require('./vhsnd/AdditionVHSND').AdditionVHSND,
    VHSNDParticipantsDetails: () => require('./vhsnd/VHSNDParticipantsDetails').VHSNDParticipantsDetails,
    VHSNDActivitiesDetails: () => require('./vhsnd/VHSNDActivitiesDetails').VHSNDActivitiesDetails,
    VHSNDActivitiesDetailsView: () => require('./vhsnd/VHSNDActivitiesDetailsView').VHSNDActivitiesDetailsView,
    ViewCBE: () => require('./month/cbe').ViewCBE,
    AddCBE: () => require('./month/cbe').AddCBE,
    ViewVHSND: () => require('./month/shortVhsnd').ViewVHSND,
    AddVHSND: () => require('./month/shortVhsnd').AddVHSND,
    Training: () => require('./trainings/Training').Training,
    EventsDetails: () => require('./details/EventsDetails').EventsDetails,
  },
  slices: [vhsndSlice],
} satisfies Feature;
