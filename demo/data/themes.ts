/** The colour themes that the app knows. */
export const themes: Record<string, string> = {
  blue: '#2090fe',
  'blue-ost': '#0066ff',
  'red-pel': '#ff3a3a',
  red: '#fe0000',
  orange: '#f96725',
  purple: '#846ffe',
  green: '#21d398',
}
