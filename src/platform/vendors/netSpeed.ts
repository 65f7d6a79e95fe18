import { logger } from '@/util/logger'
import { plugin } from '../plugins'

const log = logger('platform/vendors/netSpeed')

type Operation = 'initInternetSpeed' | 'speedStart' | 'speedEnd' | 'getNetSpeed'

/** A player must go on without the vendor's speed meter. */
const call = (operation: Operation) => () => {
  try {
    const meter = plugin('HD-CCView-CCNetSpeedModule')
    if (!meter) throw new Error('No speed meter on this device')
    meter[operation]()
  } catch (error) {
    log.log(error)
  }
}

export const initInternetSpeed = call('initInternetSpeed')
export const speedStart = call('speedStart')
export const speedEnd = call('speedEnd')
export const getNetSpeed = call('getNetSpeed')
