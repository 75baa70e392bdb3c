import { createSlice, type PayloadAction } from '@reduxjs/toolkit';
import { FormataStringData } from '../core/dates';

/** One child as its form stores it; it travels with its mother in `children_details`. */
export interface ChildDetailsRecord {
  id: string;
  name: string;
  gender: string;
  /** "YYYY-MM-DD" */
  dob: string;
  [field: string]: unknown;
}

/** The children of the mother who is being entered, and the three values of hers that they take over. */
export interface ChildrenDetailsState {
  childrenPayload: ChildDetailsRecord[];
  /** "DD/MM/YYYY" */
  deliveryDate: string;
  categoryField: string;
  residentType: string;
}

declare module '../core/store/appStore' {
  interface RootState {
    childrenDetails: ChildrenDetailsState;
  }
}

const EMPTY: ChildrenDetailsState = { childrenPayload: [], deliveryDate: '', categoryField: '', residentType: '' };

export const childrenSlice = createSlice({
  name: 'childrenDetails',
  initialState: EMPTY,
  reducers: {
    setChildrenDetails: (state, { payload }: PayloadAction<ChildDetailsRecord>) => {
      state.childrenPayload.push(payload);
    },
    updateChildrenDetails: (state, { payload }: PayloadAction<ChildDetailsRecord>) => {
      state.childrenPayload = state.childrenPayload.map(child => (`${child.id}` === `${payload.id}` ? payload : child));
    },
    deleteChildrenDetails: (state, { payload }: PayloadAction<string>) => {
      state.childrenPayload = state.childrenPayload.filter(({ id }) => id !== payload);
    },
    updateChildrenDob: (state, { payload }: PayloadAction<string>) => {
      for (const child of state.childrenPayload) child.dob = payload;
    },
    /** The children already entered follow their mother: here, in her category and in her residence. */
    setDeliveryDate: (state, { payload }: PayloadAction<string>) => {
      state.deliveryDate = payload;
      for (const child of state.childrenPayload) child.dob = FormataStringData(payload);
    },
    setcategoryField: (state, { payload }: PayloadAction<string>) => {
      state.categoryField = payload;
      for (const child of state.childrenPayload) child.category = payload;
    },
    setresidentType: (state, { payload }: PayloadAction<string>) => {
      state.residentType = payload;
      for (const child of state.childrenPayload) child.resident_type = payload;
    },
    /** The children and their mother's three values. */
    clearChildrenDetails: () => EMPTY,
  },
});

export const {
  setChildrenDetails,
  updateChildrenDetails,
  deleteChildrenDetails,
  updateChildrenDob,
  setDeliveryDate,
  setcategoryField,
  setresidentType,
  clearChildrenDetails,
} = childrenSlice.actions;
