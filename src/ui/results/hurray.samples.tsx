/*
 * Opens the closing message of a THR task from a button, with local state standing in for the
 * entry screen's.
 */
import { useState } from 'react';
import { VeloraButton } from '../buttons';
import { THRGrowthSuccess } from './THRGrowthSuccess';

export function TaskCompleted() {
  const [visible, setVisible] = useState(false);
  return (
    <>
      <VeloraButton text="Submit" onPress={() => setVisible(true)} />
      <THRGrowthSuccess screenName="THR" modalVisible={visible} setModalVisible={setVisible} />
    </>
  );
}
