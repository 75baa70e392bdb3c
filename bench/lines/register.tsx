/*
 * Times opening the register with 1,000 women and typing "rek" into its search, beside a bare list
 * that filters the same names. The women go into the store under the register's key, while the
 * bare list reads them straight from the array. Both sides run the same steps through
 * openAndSearch, which waits for a known row after each letter. The network is off meanwhile and
 * is turned on again at the end.
 */
import { FlashList } from '@shopify/flash-list';
import { useState, type ComponentType } from 'react';
import { Text, TextInput, View } from 'react-native';
import { BeneficiaryList } from '../../src/beneficiaries/list/BeneficiaryList';
import { network } from '../../src/core/network';
import { addSlice, appStore } from '../../src/core/store/appStore';
import { dataSlice, fetchDataSuccess } from '../../src/storage/cache/dataSlice';
import { compare } from '../compare';
import { openScreen } from '../screen';

const NAMES = ['Asha', 'Meena', 'Radha', 'Rekha', 'Rani', 'Sarita', 'Usha'];
/**
 * The name follows from the id: 3 % 7 picks "Rekha", giving "Rekha Devi 3". The rows awaited in
 * STEPS depend on this order.
 */
const women = Array.from({ length: 1000 }, (_, id) => ({ id, name: `${NAMES[id % 7]} Devi ${id}`, dob: '2000-01-01', lmp: '2026-01-01' }));

/** What stands in the field, and a row that then shows. */
const STEPS = [
  ['', 'Asha Devi 0'],
  ['r', 'Radha Devi 2'],
  ['re', 'Rekha Devi 3'],
  ['rek', 'Rekha Devi 3'],
];

function BareList() {
  const [text, setText] = useState('');
  return (
    <View style={{ flex: 1 }}>
      <TextInput value={text} onChangeText={setText} />
      <FlashList
        data={women.filter(({ name }) => name.toLowerCase().includes(text))}
        maintainVisibleContentPosition={{ disabled: true }}
        renderItem={({ item }) => <Text style={{ height: 106 }}>{item.name}</Text>}
      />
    </View>
  );
}

async function openAndSearch(List: ComponentType<any>): Promise<void> {
  const { phone, shows, close } = openScreen(List, { screenName: 'PregnantWomen' });
  for (const [text, name] of STEPS) {
    // The first step types nothing and only waits for the list. Later steps insert just the last
    // letter, since the field keeps the earlier ones: "r", then "e", then "k".
    if (text) {
      phone.querySelector('input')!.focus();
      document.execCommand('insertText', false, text.at(-1));
    }
    await shows(name);
  }
  close();
}

export default async () => {
  addSlice(dataSlice);
  appStore.dispatch(fetchDataSuccess({ screen: 'beneficiaryList_pregnant_woman', data: women }));
  network.set(false);
  try {
    const [ours, bare] = [BeneficiaryList, BareList].map(List => () => openAndSearch(List));
    return [await compare('open a list of 1,000 and type three letters', ours, 'a bare list of 1,000 text rows', bare, 11)];
  } finally {
    network.set(true);
  }
};
