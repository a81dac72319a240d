/*
 * Shows the chat page on a full screen and ties the way back to it: one hook gives both the ref
 * for ChatPage and the back function for the screen frame.
 */
import { StyleSheet, View } from 'react-native';
import { useCoveredBottom } from '../../common/useCoveredBottom';
import { ChatPage } from '../../components/liveChat/ChatPage';
import { useScreenFrame } from '../../components/useScreenFrame';
import { useWayBackThrough } from '../../components/webPage/useWayBackThrough';
import { liveChatUrl } from '../../services/support/supportLinks';

/**
 * Least space kept under the page. The larger of this and the covered height wins: 0 covered gives
 * 32, 300 covered gives 300.
 */
const STRIP = 32;

/** The chat in a screen of its own, for countries that have no chat above the app. */
export default function LiveChat() {
  const { page, backFunction } = useWayBackThrough();
  const covered = useCoveredBottom();
  useScreenFrame({ title: '', tabBar: 'hidden', back: { backFunction } });
  return (
    <View style={[styles.screen, { paddingBottom: Math.max(STRIP, covered) }]}>
      <ChatPage ref={page} makeLink={liveChatUrl} />
    </View>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: 'white' } });
