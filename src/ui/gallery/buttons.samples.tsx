import { View } from 'react-native';
import { Button, VeloraButton, VeloraSeparatorButton } from '../buttons';
import { COLOR } from '../tokens';

const LONG = 'Link mother’s Aadhaar number and continue';

export const General = () => (
  <View style={{ gap: 10 }}>
    <VeloraButton text="Submit" />
    <VeloraButton text="Submit" isDisable />
    <VeloraButton text={LONG} />
    <VeloraButton
      text="Cancel"
      customStyle={{ backgroundColor: COLOR.WHITE, borderWidth: 1, borderColor: COLOR.PRIMARY }}
      textCustomStyle={{ color: COLOR.PRIMARY }}
    />
  </View>
);

export const FullWidth = () => (
  <View style={{ gap: 10, marginHorizontal: 16 }}>
    <Button text="Submit" />
    <Button text="Submit" isDisable />
  </View>
);

export const Segments = () => (
  <View style={{ flexDirection: 'row', marginHorizontal: 16 }}>
    {['All', 'Pending', 'Completed'].map((text, i) => (
      <VeloraSeparatorButton
        key={text}
        text={text}
        count={i * 7}
        customStyle={[{ flex: 1 }, i === 1 && { backgroundColor: COLOR.PRIMARY }]}
      />
    ))}
  </View>
);
