import { NavigationContainer } from '@react-navigation/native';
import { useState } from 'react';
import { View } from 'react-native';
import { VeloraButton } from '../buttons';
import { AppBar, BottomSheet } from '../frames';
import { FullScreenLoader, LoaderData, RequestLoader } from '../loaders';
import { VeloraText } from '../text';

export const Bars = () => (
  <NavigationContainer>
    <View style={{ gap: 10 }}>
      <AppBar title="Gestational Weight Gain" />
      <AppBar title="Gestational Weight Gain/ANC Details" backgroundColor="#E8EEFC" />
    </View>
  </NavigationContainer>
);

export function Sheet() {
  const [visible, setVisible] = useState(false);
  return (
    <>
      <VeloraButton text="Open sheet" onPress={() => setVisible(true)} />
      <BottomSheet visible={visible} onClose={() => setVisible(false)}>
        <VeloraText>Upload from</VeloraText>
      </BottomSheet>
    </>
  );
}

export function Loaders() {
  const [isActive, setIsActive] = useState(false);
  return (
    <View style={{ gap: 10 }}>
      <LoaderData />
      <View style={{ height: 60 }}>
        <VeloraText>Upload from</VeloraText>
        <FullScreenLoader transparent />
      </View>
      <VeloraButton
        text="Send"
        onPress={() => {
          setIsActive(true);
          setTimeout(() => setIsActive(false), 2000);
        }}
      />
      <RequestLoader isActive={isActive} />
    </View>
  );
}
