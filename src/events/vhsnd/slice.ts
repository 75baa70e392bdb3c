import { createSlice, type PayloadAction } from '@reduxjs/toolkit';
import { useSelector } from 'react-redux';
import type { RootState } from '../../core/store/appStore';
import type { SectionName } from './catalogue';
import { vhsndEntryOf, type Value, type VhsndEntry } from './entry';

declare module '../../core/store/appStore' {
  interface RootState {
    vhsnd: VhsndEntry;
  }
}

/** The month's health day as the server holds it, or as it is being entered. */
export const vhsndSlice = createSlice({
  name: 'vhsnd',
  initialState: vhsndEntryOf(null),
  reducers: {
    setRecord: (_, { payload }: PayloadAction<VhsndEntry>) => payload,
    setValue(entry, { payload }: PayloadAction<{ section: SectionName; key: string; value: Value }>) {
      entry[payload.section][payload.key] = payload.value;
    },
    setActualdate(entry, { payload }: PayloadAction<string>) {
      entry.actualDate = payload;
    },
  },
});

export const { setRecord, setValue, setActualdate } = vhsndSlice.actions;

export const useVhsnd = <Piece>(pick: (entry: VhsndEntry) => Piece): Piece => useSelector((state: RootState) => pick(state.vhsnd));
