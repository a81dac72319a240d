import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { MaterialIcon } from '../../common/icons/MaterialIcon';
import { LoadingScreen } from '../../common/loading/LoadingScreen';
import { TouchableOpacity } from '../../common/TouchableOpacity';
import { colors } from '../../common/theme/colors';
import { ThemeButton } from '../../common/theme/ThemeButton';
import { ThemeText } from '../../common/theme/ThemeText';
import { useInsets } from '../../common/useInsets';
import { EmptyListView } from '../../components/catalogue/EmptyListView';
import { OfflineBannerContainer } from '../../components/OfflineBannerContainer';
import { useLoad } from '../../components/useLoad';
import { useScreenFrame } from '../../components/useScreenFrame';
import { PATIENCE, within } from '../../helpers/within';
import { tr } from '../../localisation/tr';
import type { ScreenProps } from '../../navigation/ScreenProps';
import { type CalendarStart, getPublicDesign } from '../../services/design/getPublicDesign';
import { startPublicDesignWithPhotoSelection } from '../../services/design/opening/photoSelection';
import { onlineStateSelector } from '../../state/globalSelectors';
import { useDispatch, useSelector } from '../../state/hooks';
import { monthLabel, StartMonthModal } from './components/StartMonthModal';

/** The month with which a calendar begins; its photos are chosen next. */
export default function SelectCalendarStart({ route }: ScreenProps<'SelectCalendarStart'>) {
  const {
    publicDesignId,
    categoryId,
    quantity,
    spotFinishId,
    trimId,
    shouldBeginCheckout,
    additionalDesignStructureOptions,
  } = route.params;
  const dispatch = useDispatch();
  const isOnline = useSelector(onlineStateSelector);
  const { bottom } = useInsets();
  const { answer, hasFailed, retry } = useLoad(async () => {
    const design = await within(PATIENCE, getPublicDesign(publicDesignId));
    // Not every refusal gives a reason.
    if (!design) throw new Error('The shop sent no calendar');
    return design;
  });
  const [chosen, setChosen] = useState<CalendarStart>();
  const [isListOpen, setIsListOpen] = useState(false);

  useScreenFrame({ title: tr('select_calendar_start.title'), tabBar: 'hidden' });

  const months = answer?.availableCalendarStartDates ?? [];
  const preset = answer?.calendarStartDate || months[0]?.date;
  const startMonth = chosen ?? months.find(({ date }) => date === preset);

  function create() {
    if (!isOnline || !startMonth) return;
    dispatch(
      startPublicDesignWithPhotoSelection({
        publicDesignId,
        categoryId: categoryId ?? undefined,
        quantity: quantity ?? undefined,
        spotFinishId,
        trimId,
        shouldBeginCheckout,
        additionalDesignStructureOptions: {
          ...additionalDesignStructureOptions,
          calendarStartDate: startMonth.date,
        },
      }),
    );
  }

  if (!answer && !hasFailed) return <LoadingScreen />;
  return (
    <OfflineBannerContainer isBelowHeader onConnect={hasFailed ? retry : undefined}>
      {months.length === 0 ? (
        <EmptyListView
          infoText={tr('crosssell.error_alert.description')}
          buttonText={tr('common.try_again')}
          onButtonPress={retry}
        />
      ) : (
        <View style={[styles.page, { paddingBottom: Math.max(bottom, 10) }]}>
          <View>
            <ThemeText base center style={styles.question}>
              {tr('select_calendar_start.desc')}
            </ThemeText>
            <TouchableOpacity
              role="button"
              accessibilityLabel={`${tr('select_calendar_start.modal_title')}: ${startMonth ? monthLabel(startMonth) : ''}`}
              testID="showSelectDateModal"
              onPress={() => setIsListOpen(true)}
              style={styles.row}
            >
              <ThemeText base style={styles.month}>
                {startMonth ? monthLabel(startMonth) : ''}
              </ThemeText>
              <MaterialIcon name="chevron-right" size={24} color={colors.fontPrimaryLight3} />
            </TouchableOpacity>
          </View>
          <View>
            <ThemeButton
              title={tr('select_calendar_start.create')}
              onPress={create}
              disabled={!startMonth}
              testID="next"
            />
          </View>
          <StartMonthModal
            isVisible={isListOpen}
            months={months}
            chosen={startMonth}
            onClose={() => setIsListOpen(false)}
            onChoose={(month) => {
              setChosen(month);
              setIsListOpen(false);
            }}
          />
        </View>
      )}
    </OfflineBannerContainer>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, justifyContent: 'space-between', paddingHorizontal: 20, paddingTop: 40 },
  question: { marginBottom: 24 },
  row: {
    minHeight: 56,
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: 16,
    borderWidth: 1,
    borderRadius: 4,
    borderColor: colors.greyE6,
  },
  month: { flex: 1 },
});
