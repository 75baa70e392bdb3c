import { Pressable, type PressableProps } from 'react-native';
import { useEntriesRest } from '../hooks/atWork';

/** What a press enters or chooses. It rests while its screen's entries are sent. */
export function EntryPress({ disabled, ...press }: PressableProps) {
  const rests = useEntriesRest();
  return <Pressable {...press} disabled={disabled || rests} />;
}
