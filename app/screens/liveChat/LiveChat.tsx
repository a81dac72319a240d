import { Platform, StyleSheet, View } from 'react-native';
import { useKeyboardHeight } from '../../common/useKeyboardHeight';
import { ChatPage } from '../../components/liveChat/ChatPage';
import { useScreenFrame } from '../../components/useScreenFrame';
import { useWayBackThrough } from '../../components/webPage/WebPageScreen';
import { liveChatUrl } from '../../services/support/supportLinks';

const STRIP = 32;

/** The chat in a screen of its own, for countries that have no chat above the app. */
export default function LiveChat() {
  const { page, backFunction } = useWayBackThrough();
  const keyboardHeight = useKeyboardHeight();
  useScreenFrame({ title: '', tabBar: 'hidden', back: { backFunction } });
  // Android makes the window smaller by itself.
  const paddingBottom = Math.max(STRIP, Platform.OS === 'ios' ? keyboardHeight : 0);
  return (
    <View style={[styles.screen, { paddingBottom }]}>
      <ChatPage ref={page} makeLink={liveChatUrl} />
    </View>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: 'white' } });
