/*
 * Lets the customer choose the month a calendar begins with, for a new design or one ordered
 * before. The design is fetched first and turned into an offer: the months to list and the one to
 * preset. What the customer picks goes before the preset. The button then sends the month along
 * with the other options, either to the photo selection of a new design or to the opening of the
 * ordered one. Which of the two applies depends throughout on whether there is a customer design
 * id.
 */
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
import { useScreenFrame } from '../../components/useScreenFrame';
import { useShopAnswer } from '../../components/useShopAnswer';
import { PATIENCE, within } from '../../helpers/within';
import { tr } from '../../localisation/tr';
import type { RouteParams } from '../../navigation/RouteParams';
import type { ScreenProps } from '../../navigation/ScreenProps';
import {
  type CalendarStart,
  getPublicDesign,
  type PublicDesign,
} from '../../services/design/getPublicDesign';
import { customerDesignGetRequest } from '../../services/design/loading/customerDesigns';
import { startPublicDesignWithPhotoSelection } from '../../services/design/opening/photoSelection';
import { openDesign } from '../../services/designLists/openDesign';
import { onlineStateSelector } from '../../state/globalSelectors';
import { useDispatch, useSelector } from '../../state/hooks';
import type { AppThunk } from '../../state/types';
import { monthLabel, StartMonthModal } from './components/StartMonthModal';

type Params = RouteParams['SelectCalendarStart'];
/**
 * The two dates are all that is needed of either kind of design, so one set of rules can work on
 * both.
 */
type Calendar = Pick<PublicDesign, 'calendarStartDate' | 'availableCalendarStartDates'>;

/**
 * A customer design id goes first if both are given. Without one there must be a public id, which
 * the types do not enforce. An empty answer is turned into an error, so that it counts as a
 * failure and not as a calendar.
 */
async function fetchCalendar({ customerDesignId, publicDesignId }: Params) {
  const design = await within<Calendar>(
    PATIENCE,
    customerDesignId
      ? customerDesignGetRequest(customerDesignId)
      : getPublicDesign(publicDesignId!),
  );
  // Not every refusal gives a reason.
  if (!design) throw new Error('The shop sent no calendar');
  return design;
}

/**
 * A calendar lasts one year from its start. A plain date is read as UTC, so the year is added in
 * UTC too, and the time zone of the device can't shift the day. 2025-11-01 is over once the clock
 * has passed midnight UTC on 2026-11-01.
 */
const isOver = (start: string) => {
  const end = new Date(start);
  end.setUTCFullYear(end.getUTCFullYear() + 1);
  return end.getTime() < Date.now();
};

/** What was ordered can be had as it was, or, once it is over, from the same month on in another year. */
function offerAgain({ calendarStartDate: own, availableCalendarStartDates }: Calendar) {
  // Its own month is taken out here because it is put in front below and would otherwise be listed
  // twice.
  const later = availableCalendarStartDates?.filter(({ date }) => date !== own) ?? [];
  // With no month of its own there is nothing to preset, and the customer has to choose.
  if (!own) return { months: later };
  // Dates in the form 2025-11-01 sort as text in order of time. From the sixth character on they
  // give month and day, so 11-01 finds 2027-11-01; the first match in the shop's order is taken.
  const next = later.find(({ date }) => date > own && date.slice(5) === own.slice(5));
  // The old month stays on offer even if the shop no longer lists it. It also stays preset while
  // the calendar runs, or when it is over but no later year has the same month.
  return { months: [{ date: own }, ...later], preset: (isOver(own) && next?.date) || own };
}

/**
 * The design's own month goes first, then the first one on offer. A month that isn't on offer is
 * still returned here, but finds no match in the list later, so nothing is preset.
 */
const offerNew = ({ calendarStartDate, availableCalendarStartDates: months }: Calendar) => ({
  months: months ?? [],
  preset: calendarStartDate || months?.[0]?.date,
});

const beginIn = (calendarStartDate: string, params: Params): AppThunk<unknown> => {
  const { publicDesignId, categoryId, quantity, spotFinishId, trimId, shouldBeginCheckout } =
    params;
  // The date is written last to replace one that came along, and into a copy, as the route's
  // object belongs to the caller.
  const additionalDesignStructureOptions = {
    ...params.additionalDesignStructureOptions,
    calendarStartDate,
  };
  // An ordered design is opened with everything the route brought. A new one gets only the named
  // fields, with null turned into undefined.
  if (params.customerDesignId) return openDesign({ ...params, additionalDesignStructureOptions });
  return startPublicDesignWithPhotoSelection({
    publicDesignId: publicDesignId!,
    categoryId: categoryId ?? undefined,
    quantity: quantity ?? undefined,
    spotFinishId,
    trimId,
    shouldBeginCheckout,
    additionalDesignStructureOptions,
  });
};

export default function SelectCalendarStart({
  route: { params },
}: ScreenProps<'SelectCalendarStart'>) {
  const dispatch = useDispatch();
  const isOnline = useSelector(onlineStateSelector);
  const { bottom } = useInsets();
  // Both ids are in the key, so customer design 7 and public design 7 give different ones.
  const { loading, result, retry } = useShopAnswer(
    `${params.customerDesignId} ${params.publicDesignId}`,
    () => fetchCalendar(params),
  );
  // Empty until the customer confirms a month. The preset is worked out on each render and not
  // stored here, so it can follow the answer when that arrives.
  const [chosen, setChosen] = useState<CalendarStart>();
  const [isListOpen, setIsListOpen] = useState(false);

  useScreenFrame({ title: tr('select_calendar_start.title'), tabBar: 'hidden' });

  const offer = params.customerDesignId ? offerAgain : offerNew;
  // While loading or after a failure there is no result, and an empty object gives an empty list
  // of months.
  const { months, preset } = offer(result ?? {});
  // The preset is only a date and is looked up to get the whole month. Without a match this is
  // undefined, which leaves the row blank and the button disabled.
  const startMonth = chosen ?? months.find(({ date }) => date === preset);

  // Does nothing offline, although the button stays enabled then.
  function create() {
    if (isOnline && startMonth) dispatch(beginIn(startMonth.date, params));
  }

  // Has to come after the hooks, which must run in the same order on each render.
  if (loading) return <LoadingScreen />;
  // An empty list stands for a failed request as well as for a design without months, and both
  // offer another try. The bottom padding is the inset but at least 10, so an inset of 34 stays 34
  // and none becomes 10.
  return (
    <OfflineBannerContainer isBelowHeader>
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
              // Choosing records the month and closes the list; closing it in the other way leaves
              // the earlier choice untouched.
              setChosen(month);
              setIsListOpen(false);
            }}
          />
        </View>
      )}
    </OfflineBannerContainer>
  );
}

/**
 * The space between the two blocks keeps the question at the top and the button at the bottom on
 * any height.
 */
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
