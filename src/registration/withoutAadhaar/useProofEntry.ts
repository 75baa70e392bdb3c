import { useState } from 'react';
import { checkAlphaNumeric, removeEmojis, withoutPunctuation } from '../../core/text/filters';
import type { OptionValue } from '../../ui/choices';

/** The one document that has no number. */
const isCertificate = (name: string) => name.includes('Identity Certificate');

const faultOf = (name: string, number: string) => (isCertificate(name) || number.trim() ? undefined : 'This field is required');

/** The kind of a document and its number. */
export function useProofEntry() {
  const [name, setName] = useState('');
  const [number, setNumber] = useState('');
  // An empty one shows nothing: after a change of kind the number must be looked at again.
  const [mark, setMark] = useState<string>();

  function check(typed = number): boolean {
    const fault = faultOf(name, typed);
    setMark(fault);
    return !fault;
  }

  return {
    values: { identity_proof_number: number, identity_proof_name: name },
    /** Enables the button. Entering the field lifts the mark, so the press asks `check`. */
    looksReady: name !== '' && mark === undefined,
    check,
    select: {
      selectedValue: name,
      setSelectedValue(chosen: OptionValue) {
        setName(`${chosen}`);
        setMark(isCertificate(`${chosen}`) ? undefined : '');
      },
    },
    input: {
      value: number,
      mandate: !isCertificate(name),
      errorMessage: mark || undefined,
      onChangeText(text: string) {
        const kept = withoutPunctuation(checkAlphaNumeric(removeEmojis(text)));
        setNumber(kept);
        check(kept);
      },
      onFocus: () => setMark(undefined),
      onBlur: () => void check(),
    },
  };
}
