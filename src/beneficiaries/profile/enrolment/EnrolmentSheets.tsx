import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { useI18n } from '../../../core/i18n';
import { appNavigation } from '../../../core/navigation';
import type { PickedImage } from '../../../core/photos';
import { CheckNumberRemoveSpecial } from '../../../core/text/filters';
import type { ListRecord } from '../../../storage/cache/lists';
import { SuccessAnimation } from '../../../ui/animations';
import { VeloraButton } from '../../../ui/buttons';
import { VeloraInput } from '../../../ui/fields';
import { BottomSheet } from '../../../ui/frames';
import { useSubmit } from '../../../ui/hooks';
import { Icon, type IconName } from '../../../ui/Icon';
import { PictureSources } from '../../../ui/lists';
import { LoaderData, RequestLoader } from '../../../ui/loaders';
import { LOOK } from '../../../ui/look';
import { CustomText, VeloraText } from '../../../ui/text';
import { COLOR, TOUCH_SIZE } from '../../../ui/tokens';
import { TEXT } from '../parts';
import { SheetMessage } from '../SheetMessage';
import { saveEnrolment } from './saveEnrolment';

const DIGITS = 14;

interface Props {
  record: ListRecord;
  visible: boolean;
  onClose: () => void;
}

/** Takes the number of an Aadhaar enrolment with a photo of its receipt. The receipt stays for another try. */
export function EnrolmentSheets({ record, visible, onClose }: Props) {
  const [number, setNumber] = useState('');
  const [receipt, setReceipt] = useState<PickedImage>();
  const [isSaved, setSaved] = useState(false);

  const { submit, isSending } = useSubmit(
    async () => {
      setNumber('');
      onClose();
      setSaved(await saveEnrolment(record, number, receipt!));
    },
    { reopens: 'atOnce' },
  );
  const leave = () => {
    setSaved(false);
    appNavigation.goBack();
  };

  return (
    <>
      <BottomSheet visible={visible} onClose={onClose} style={styles.sheet}>
        <View style={styles.handle} />
        <VeloraInput
          label="Aadhaar Enrollment Number"
          placeholder="Aadhaar Enrollment Number"
          mandate
          keyboardType="numeric"
          maxLength={DIGITS}
          value={number}
          onChangeText={text => setNumber(CheckNumberRemoveSpecial(text))}
        />
        <Receipt receipt={receipt} onChange={setReceipt} />
        <VeloraButton text="Save" isDisable={number.length !== DIGITS || !receipt} onPress={submit} customStyle={styles.save} />
      </BottomSheet>
      <RequestLoader isActive={isSending} />
      <BottomSheet visible={isSaved} onClose={() => setSaved(false)}>
        <SheetMessage
          picture={<SuccessAnimation size={110} />}
          title="Success"
          text="The beneficiary is now eligible to receive THR for 90 days from the date of approval."
          button={{ text: 'Save', onPress: leave }}
        />
      </BottomSheet>
    </>
  );
}

function Receipt({ receipt, onChange }: { receipt?: PickedImage; onChange: (receipt?: PickedImage) => void }) {
  const { t } = useI18n();
  const [isChoosing, setChoosing] = useState(false);
  const [isTaking, setTaking] = useState(false);

  const button = (icon: IconName, label: string, onPress: () => void) => (
    <Pressable role="button" aria-label={t(label)} onPress={onPress} style={styles.button}>
      <Icon name={icon} color={COLOR.LIGHT_BLUE} />
    </Pressable>
  );

  return (
    <View style={styles.receipt}>
      {receipt ? (
        <>
          <CustomText style={[TEXT.value, styles.fill]}>{`${receipt.fileName}.${receipt.fileExtension}`}</CustomText>
          {button('trash-can-outline', 'Delete', () => onChange(undefined))}
        </>
      ) : (
        <>
          <View style={styles.fill}>
            <CustomText style={TEXT.value}>
              {t('Upload Enrollment Receipt')} <CustomText style={styles.star}>*</CustomText>
            </CustomText>
            <VeloraText style={TEXT.note}>PNG, JPG upto 2mb</VeloraText>
          </View>
          {isTaking ? <LoaderData /> : button('tray-arrow-up', 'Upload', () => setChoosing(true))}
        </>
      )}
      <PictureSources
        isVisible={isChoosing}
        activity="without_uid_reg"
        onClose={() => setChoosing(false)}
        onBusy={setTaking}
        onPicked={onChange}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  sheet: { paddingTop: 12 },
  handle: { alignSelf: 'center', width: 44, height: 4, marginBottom: 18, borderRadius: 2, backgroundColor: COLOR.LIGHT_GREY },
  receipt: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    minHeight: 72,
    marginTop: 16,
    padding: 12,
    borderWidth: 1,
    borderStyle: 'dashed',
    borderRadius: 10,
    borderColor: COLOR.LIGHT_BLUE,
  },
  fill: { flex: 1 },
  star: { color: COLOR.RED },
  button: { ...LOOK.disc(TOUCH_SIZE), backgroundColor: COLOR.SOFT_LAVENDER_BLUE },
  save: { marginHorizontal: 0, marginTop: 20 },
});
