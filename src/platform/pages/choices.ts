import { useAppEvent, type AppEvents } from '../events'
import { usePage } from './hooks'
import { getCurrentPages } from './stack'

/**
 * Listens for the answer of a picker page, which sends it before it closes. Only the page right
 * below the picker has asked; other covered pages of the same kind hear nothing.
 */
export function onChoice<Name extends keyof AppEvents>(
  name: Name,
  listener: (choice: AppEvents[Name]) => void,
) {
  const page = usePage()
  useAppEvent(name, (choice) => getCurrentPages().at(-2) === page && listener(choice))
}
