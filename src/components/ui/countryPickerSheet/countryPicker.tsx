import { useEffect, useState } from 'react';
import { Pressable, StyleSheet, Text, TextInput, useWindowDimensions, View } from 'react-native';
import { useKeyboardState } from 'react-native-keyboard-controller';
import Animated, {
  Easing,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated';
import { Modal } from '@/platform/modal';
import { isIOS } from '@/platform/platformFacts';
import { useDialogVisibility } from '../modalDialog';
import { TestIDs } from '../testIds';
import { CountryRowList } from './countryRowList';
import { rowsOf, searchRows, sortByName } from './countryRows';
import type { CountryChoiceProps } from './types';

const SLIDE = { fadeInMs: 400, fadeOutMs: 400 };
const KEYBOARD_LIFT = { duration: 190, easing: Easing.ease };
const QUIET = '#97958B';

interface CountryPickerProps extends CountryChoiceProps {
  /** A choice leaves the sheet open: the caller closes it. */
  show: boolean;
  /** The search text at first. */
  initialState?: string;
  inputPlaceholder?: string;
  inputPlaceholderTextColor?: string;
  searchMessage?: string;
  enableModalAvoiding?: boolean;
  androidWindowSoftInputMode?: string;
  onBackdropPress?: () => void;
  disableBackdrop?: boolean;
  onRequestClose?: () => void;
}

/** The searchable country sheet. */
export function CountryPicker({
  show,
  lang = 'en',
  excludedCountries,
  showOnly,
  popularCountries,
  ListHeaderComponent,
  initialState = '',
  inputPlaceholder,
  inputPlaceholderTextColor,
  searchMessage,
  enableModalAvoiding = false,
  androidWindowSoftInputMode,
  onBackdropPress,
  disableBackdrop = false,
  onRequestClose,
  pickerButtonOnPress,
  itemTemplate,
  style,
  ...props
}: CountryPickerProps) {
  const { height } = useWindowDimensions();
  const { showModal, opacity: progress } = useDialogVisibility(show, SLIDE);
  const keyboardSpace = useKeyboardSpace(
    enableModalAvoiding && (isIOS || androidWindowSoftInputMode === 'pan'),
  );
  const [search, setSearch] = useState(initialState);

  const backdropStyle = useAnimatedStyle(() => ({ opacity: progress.get() }));
  const panelStyle = useAnimatedStyle(() => ({
    transform: [{ translateY: height * (1 - progress.get()) }],
  }));
  const spacerStyle = useAnimatedStyle(() => ({ height: keyboardSpace.get() }));

  if (!showModal) return null;
  const rows = sortByName(rowsOf({ lang, excludedCountries, showOnly }));
  const matches = searchRows(rows, search);

  return (
    <Modal transparent animationType="fade" onRequestClose={onRequestClose}>
      <View style={styles.window}>
        {!disableBackdrop && (
          <Animated.View style={[styles.backdrop, style?.backdrop, backdropStyle]}>
            <Pressable
              accessible={false}
              tabIndex={-1}
              onPress={onBackdropPress && (() => onBackdropPress())}
              style={styles.backdropTarget}
            />
          </Animated.View>
        )}
        <Animated.View style={[styles.panel, style?.modal, panelStyle]}>
          <TextInput
            value={search}
            onChangeText={setSearch}
            placeholder={inputPlaceholder || 'Search your country'}
            placeholderTextColor={inputPlaceholderTextColor || QUIET}
            testID={TestIDs.phoneCodePicker.searchInput}
            style={[styles.search, style?.textInput]}
            {...props}
          />
          <View style={[styles.line, style?.line]} />
          {matches.length > 0 ? (
            <CountryRowList
              rows={matches}
              lang={lang}
              excludedCountries={excludedCountries}
              popularCountries={popularCountries}
              ListHeaderComponent={search ? undefined : ListHeaderComponent}
              pickerButtonOnPress={pickerButtonOnPress}
              itemTemplate={itemTemplate}
              style={style}
              {...props}
            />
          ) : (
            <View style={[styles.message, style?.countryMessageContainer]}>
              <Text style={[styles.messageText, style?.searchMessageText]}>
                {searchMessage || 'Sorry we cant find your country :('}
              </Text>
            </View>
          )}
        </Animated.View>
        <Animated.View style={[styles.spacer, style?.modalInner, spacerStyle]} />
      </View>
    </Modal>
  );
}

/** The height that keeps the sheet above the keyboard. */
function useKeyboardSpace(isLifted: boolean) {
  const space = useSharedValue(0);
  const keyboardHeight = useKeyboardState(({ isVisible, height }) => (isVisible ? height : 0));
  const target = isLifted ? keyboardHeight : 0;
  useEffect(() => {
    space.set(withTiming(target, KEYBOARD_LIFT));
  }, [target, space]);
  return space;
}

const styles = StyleSheet.create({
  window: { flex: 1, justifyContent: 'flex-end' },
  backdrop: { ...StyleSheet.absoluteFill, backgroundColor: 'rgba(0,0,0,0.45)' },
  backdropTarget: { flex: 1 },
  panel: {
    zIndex: 10,
    width: '100%',
    height: '80%',
    padding: 10,
    borderTopStartRadius: 15,
    borderTopEndRadius: 15,
    backgroundColor: 'white',
    boxShadow: '0px 6px 7.49px rgba(0,0,0,0.37)',
    elevation: 10,
  },
  search: {
    height: 40,
    padding: 5,
    borderRadius: 10,
    backgroundColor: '#F5F4EC',
  },
  line: {
    alignSelf: 'center',
    width: '100%',
    height: 1.5,
    marginVertical: 5,
    borderRadius: 2,
    backgroundColor: '#E8E6DC',
  },
  message: { height: 250, alignItems: 'center', justifyContent: 'center' },
  messageText: { color: QUIET, fontSize: 16 },
  spacer: { zIndex: 99, width: '100%', backgroundColor: 'white' },
});
