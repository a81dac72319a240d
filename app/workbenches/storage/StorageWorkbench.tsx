/*
 * Writes a value of five million characters to the key store and shows the length and hash of what
 * can be read back.
 */
import { md5 } from 'js-md5';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { BMText } from '../../common/designSystem/BMText';
import { Button } from '../../common/designSystem/Button';
import { useInsets } from '../../common/useInsets';
import { keyStore } from '../../platform/keyStore';

const KEY = 'workbench';
const SIZE = 5_000_000;

/**
 * 500,000 pieces of ten characters each; the longest, 'é499999', has seven, so the padding makes
 * them all equal. The é takes two bytes in UTF-8, so a mistake in the encoding would change the
 * hash.
 */
const makeValue = () => Array.from({ length: SIZE / 10 }, (_, n) => `é${n}`.padEnd(10)).join('');

async function describeStored() {
  const value = await keyStore.get(KEY);
  return value === null ? 'nothing' : `${value.length} characters, ${md5(value)}`;
}

/** Stores one large value and tells what of it is there. */
export function StorageWorkbench() {
  const [stored, setStored] = useState('…');
  const { top } = useInsets();
  // Runs after a failed write as well, so the page tells what is really stored.
  const look = () => describeStored().then(setStored, (error) => setStored(String(error)));

  // biome-ignore lint/correctness/useExhaustiveDependencies: once, when the page opens
  useEffect(() => {
    // A value kept from an earlier visit shows before anything is written.
    look();
  }, []);

  return (
    <View style={[styles.page, { paddingTop: top + 24 }]}>
      <BMText testID="stored" fontStyle="bodyLarge" fontWeight="regular">
        {stored}
      </BMText>
      <Button
        type="secondary"
        size="medium"
        testID="store"
        title="Store 5 MB"
        onPress={() => keyStore.set(KEY, makeValue()).then(look, look)}
      />
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, padding: 24, gap: 16 } });
