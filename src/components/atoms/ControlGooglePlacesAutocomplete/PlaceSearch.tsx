import { useState, type ComponentProps, type Ref } from 'react';
import { ActivityIndicator, StyleSheet, View, type BlurEvent } from 'react-native';
import {
  GooglePlacesAutocomplete,
  type GooglePlacesAutocompleteRef,
} from 'react-native-google-places-autocomplete';

import { ControlText, LARGEST_TEXT } from '../ControlText';
import { enlarge } from '../ControlText/enlarge';
import { useGlobalFontFamily } from '../ControlText/fontFamily';
import { PLAIN_FIELD } from '../ControlTextInput';
import type { AtomStyle } from '../ControlView/viewStyle';

import { showFailure, usePlaceDetails } from './usePlaceDetails';

type FocusMove = BlurEvent & { relatedTarget?: unknown };
type Search = ComponentProps<typeof GooglePlacesAutocomplete>;

type PassedOn =
  | ('placeholder' | 'query' | 'GoogleReverseGeocodingQuery' | 'currentLocation')
  | ('currentLocationLabel' | 'debounce' | 'enablePoweredByContainer' | 'fetchDetails')
  | ('filterReverseGeocodingByTypes' | 'listViewDisplayed' | 'minLength' | 'nearbyPlacesAPI')
  | ('predefinedPlaces' | 'predefinedPlacesAlwaysVisible' | 'renderDescription' | 'requestUrl')
  | ('onFail' | 'onPress');

export type PlaceSearchProps = Pick<Search, PassedOn> & {
  styles?: Record<string, AtomStyle>;
  accessibilityLabel?: string;
  inputRef?: Ref<{ focus(): void }>;
  onBlur?: () => void;
  onFocus?: () => void;
  onChangeText?: (text: string) => void;
};

/** Keeps the focus in the field while a suggestion is pressed: a blur would close the list. */
const keepsFocus = {
  onMouseDown: (event: MouseEvent) => {
    if ((event.target as HTMLElement).tagName !== 'INPUT') event.preventDefault();
  },
};

/** Whether the focus moves to a suggestion, as with the Tab key. The list must then stay open. */
const goesToSuggestion = ({ relatedTarget }: FocusMove) =>
  Boolean((relatedTarget as Element | null)?.closest?.('#result-list-id'));

/** Milliseconds without typing before a search is sent, because each one costs money. */
const PAUSE = 300;

type Stage = 'typing' | 'asked' | 'failed';

/** The text needs a `View`: FlatList adds a style array, which `ControlText` does not accept. */
const drawNotice = (stage: Stage, style?: AtomStyle) => (
  <View>
    <ControlText style={style}>
      {stage === 'failed' ? 'No pudimos buscar' : 'Sin resultados'}
    </ControlText>
  </View>
);

export function PlaceSearch(props: PlaceSearchProps) {
  const {
    inputRef,
    onBlur,
    onFocus,
    onChangeText,
    styles = {},
    accessibilityLabel,
    ...search
  } = props;
  const [, fontFamily] = useGlobalFontFamily();
  const { placeholderTextColor, ...textInput } = styles.textInput ?? {};
  const leave = (event: FocusMove) => {
    if (!goesToSuggestion(event)) onBlur?.();
  };
  const details = usePlaceDetails(props);
  const [stage, setStage] = useState<Stage>('typing');
  return (
    <View {...keepsFocus} style={{ width: '100%', flexShrink: 1 }}>
      <GooglePlacesAutocomplete
        onFail={() => {
          setStage('failed');
          showFailure();
        }}
        debounce={PAUSE}
        preProcess={(text) => {
          setStage('asked');
          return text;
        }}
        {...search}
        // `usePlaceDetails` loads the details instead of the library, which would not show the
        // chosen address until they have arrived.
        fetchDetails={false}
        onPress={search.fetchDetails ? details.choose : search.onPress}
        ref={inputRef as Ref<GooglePlacesAutocompleteRef>}
        suppressDefaultStyles
        isRowScrollable={false}
        numberOfLines={3} // streets with the same name differ only in the town, which comes last
        listEmptyComponent={stage === 'typing' ? undefined : drawNotice(stage, styles.description)}
        styles={{
          ...styles,
          textInput: enlarge({ ...PLAIN_FIELD, fontFamily, ...textInput }),
          description: enlarge({ fontFamily, ...styles.description }),
        }}
        // The library passes `onBlur` on to the list of suggestions. So `leave` also runs when the
        // focus leaves that list.
        {...{ onBlur: leave }}
        textInputProps={{
          accessibilityLabel,
          onBlur: leave,
          onFocus,
          onChangeText: (text) => {
            setStage('typing');
            details.type(text);
            onChangeText?.(text);
          },
          placeholderTextColor,
          maxFontSizeMultiplier: LARGEST_TEXT,
        }}
      />
      {details.isAsked && (
        <View style={[look.waiting, { height: styles.textInputContainer?.height }]}>
          <ActivityIndicator
            color={placeholderTextColor}
            accessibilityLabel="Buscando la dirección"
          />
        </View>
      )}
    </View>
  );
}

const look = StyleSheet.create({
  waiting: { position: 'absolute', right: 0, top: 0, justifyContent: 'center' },
});
