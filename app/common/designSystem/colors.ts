/** The palette of the newer look. The shop's look has a table of the same name in `theme/`. */
export const colors = {
  neutral10: '#F2F2F2',
  neutral20: '#E6E6E6',
  neutral30: '#D4D4D4',
  neutral40: '#BDBDBD',
  neutral50: '#999999',
  neutral60: '#8A8A8A',
  neutral70: '#6B6B6B',
  neutral80: '#525252',
  neutral90: '#383838',

  primary10: '#D8E8F6',
  primary30: '#BDD7EE',
  primary50: '#A4C8E8',
  primary70: '#7DB0DE',
  primary90: '#1373C9',
  primary100: '#212121',

  secondary10: '#FBCFCF',
  secondary70: '#C94B48',
  secondary90: '#A03617',

  tertiary10: '#FEE8CB',
  tertiary70: '#FAB150',
  tertiary90: '#894D06',

  bmPlus10: '#C6E2E6',
  bmPlus30: '#7FC7CC',
  bmPlus70: '#017E87',
  bmPlus90: '#0D474B',

  success10: '#DAEDD4',
  success70: '#4D9334',
  success90: '#30621D',

  warning5: '#FAF0E0',
  warning10: '#F5E2C6',
  warning30: '#F0C986',
  warning70: '#D48C06',
  warning90: '#57400C',

  destructive10: '#FEDEDC',
  destructive50: '#FC9F97',
  destructive70: '#CD3737',
  destructive90: '#670000',

  white: '#FFFFFF',
  dropShadow: '#4F90CA',
  gray1: '#333333',
} as const;
