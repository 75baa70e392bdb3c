import { useState } from 'react';
import { TextInput } from 'react-native';
import { compare } from '../compare';
import { frame, openScreen, painted } from '../screen';
import { slowPhone } from '../slowPhone';

const RUNS = 21;

function BareField() {
  const [text, setText] = useState('');
  return <TextInput value={text} onChangeText={setText} />;
}

/** From the key to the painted letter. It comes at the beginning of a frame, so that no waiting for one is counted. */
const keystroke = (shown: HTMLElement, hidden: HTMLElement) => ({
  async prepare() {
    const field = shown.querySelector('input')!;
    [shown.style.display, hidden.style.display] = ['flex', 'none'];
    field.focus();
    await frame().then(painted);
    await new Promise(done => setTimeout(done, 250));
    await frame();
    return async () => {
      const before = field.value;
      document.execCommand('insertText', false, 'a');
      await painted();
      if (field.value.length !== before.length + 1) throw new Error('The field did not take the letter.');
    };
  },
});

export default async () => {
  const { phone, open, shows } = await slowPhone({});
  open('Children_0m_6m');
  await shows('Name of Child');
  const bare = openScreen(BareField);
  await new Promise(done => setTimeout(done, 1000));
  // Each run leaves the field, so its rules are checked at every key, as when a worker mends an entry.
  const [ours, least] = [keystroke(phone, bare.phone), keystroke(bare.phone, phone)];
  return [await compare('slowed: a keystroke in the longest form', ours, 'one in a single bare field', least, RUNS)];
};
