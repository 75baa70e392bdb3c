/*
 * A sample of the online video player, with a button for `play` and its last reported state as
 * text.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { CustomYoutubePlayer } from '.';
import { VeloraButton } from '../buttons';
import { VeloraText } from '../text';

export function Video() {
  // The player's own controls don't change it, so the button tells what was last asked for.
  const [play, setPlay] = useState(false);
  const [state, setState] = useState('');
  return (
    <View style={styles.sample}>
      <CustomYoutubePlayer videoId="M7lc1UVf-VE" height={200} play={play} onChangeState={setState} />
      <VeloraText>{state}</VeloraText>
      <VeloraButton text={play ? 'Pause' : 'Play'} onPress={() => setPlay(!play)} />
    </View>
  );
}

const styles = StyleSheet.create({ sample: { gap: 8, paddingHorizontal: 16 } });
