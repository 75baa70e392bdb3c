/*
 * Samples of sound, stored video and stored PDF, each with buttons to try it by hand and a line of
 * text that shows what happened. Video and PDF first pass through `useStored`, which gives nothing
 * until the file is stored, so their players and viewers wait for it. The sound is played straight
 * from the package.
 */
import { Asset } from 'expo-asset';
import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { PdfView, usePdfViewer, useShownAddress, useSound, VideoPlayer, type VideoHandle, type VideoReport } from '.';
import { downloadOnce } from '../../platform/downloads';
import { documentsFolder, readBase64 } from '../../platform/files';
import { saveToDownloads } from '../../platform/publicDownloads';
import { VeloraButton } from '../buttons';
import { CustomText } from '../text';
import { SAMPLE_FILES } from './samples';

/** A sample file as if it came from a server: fetched once, and from then on stored. */
function useStored(name: keyof typeof SAMPLE_FILES, ending: string) {
  const [file, setFile] = useState<{ uri: string; isNew: boolean }>();
  // Any result other than a file leaves the state empty: the video then shows no player, and the
  // PDF sample draws nothing.
  useEffect(() => {
    const address = Asset.fromModule(SAMPLE_FILES[name]).uri;
    void downloadOnce({ folder: `${documentsFolder}gallery`, path: name, ending, address }).then(
      result => result.type === 'file' && setFile(result),
    );
  }, [name, ending]);
  return file;
}

/**
 * The press is chosen by status: playing pauses and paused resumes. The other statuses have no
 * entry in the table, so they play the sound from its beginning.
 */
export function Sound() {
  const { status, position, duration, play, pause, resume } = useSound();
  return (
    <View style={styles.sample}>
      <CustomText>{`Sound ${status} at ${Math.floor(position)} of ${Math.floor(duration)} s`}</CustomText>
      <VeloraButton
        text={status === 'playing' ? 'Pause sound' : 'Play sound'}
        onPress={{ playing: pause, paused: resume }[status as string] ?? (() => play(SAMPLE_FILES.sound))}
      />
    </View>
  );
}

export function StoredVideo() {
  // Undefined first while the file is fetched, then while its address is looked up.
  const address = useShownAddress(useStored('video', '.webm')?.uri);
  const video = useRef<VideoHandle>(null);
  const [position, setPosition] = useState(0);
  const [events, setEvents] = useState<string[]>([]);

  // Positions replace each other, and other reports except `playing` are added to a list. At 19.6
  // s, after one change to full screen, the text reads "Video at 19 s, fullScreen".
  const hear = (report: VideoReport) => {
    if (report.type === 'position') setPosition(Math.floor(report.seconds));
    else if (report.type !== 'playing') setEvents(before => [...before, report.type]);
  };

  return (
    <View style={styles.sample}>
      {address && <VideoPlayer ref={video} address={address} onReport={hear} />}
      <CustomText>{[`Video at ${position} s`, ...events].join(', ')}</CustomText>
      <VeloraButton text="Play video" onPress={() => video.current?.play()} />
      <VeloraButton text="Seek to 19 s" onPress={() => video.current?.seekTo(19)} />
    </View>
  );
}

export function StoredPdf() {
  const file = useStored('pdf', '.pdf');
  const [isShown, setShown] = useState(false);
  const [note, setNote] = useState('');
  // The callback runs when the phone's viewer app can't open the file or, where there is none,
  // when our own view fails. `viewer` must be drawn below, or that view would never appear.
  const { openPdf, viewer } = usePdfViewer('Two pages', () => setNote('No viewer'));
  // Must stay below the hooks, which React needs in the same order at every render.
  if (!file) return null;

  // Reads the whole file into memory as base64. It catches nothing itself: a failed read or save
  // reaches the button's `catch`, which shows the message as the note.
  const save = async () => {
    const saved = await saveToDownloads('Two pages.pdf', await readBase64(file.uri), 'application/pdf');
    saved.announce('Download complete');
    setNote(`Saved to ${saved.path}`);
  };

  return (
    <View style={styles.sample}>
      <CustomText>{note || (file.isNew ? 'Just fetched' : 'Kept from before')}</CustomText>
      <VeloraButton text="Show PDF" onPress={() => setShown(!isShown)} />
      <VeloraButton text="Open in viewer" onPress={() => openPdf(file.uri)} />
      <VeloraButton text="Save a copy" onPress={() => save().catch((error: Error) => setNote(error.message))} />
      {isShown && (
        <View style={styles.pdf}>
          <PdfView source={{ uri: file.uri }} onFailure={setNote} />
        </View>
      )}
      {viewer}
    </View>
  );
}

/**
 * `PdfView` only fills the room it is given, so the box around it needs a height.
 */
const styles = StyleSheet.create({ sample: { gap: 8, paddingHorizontal: 16 }, pdf: { height: 360 } });
