/*
 * Wraps the phone's speed meter in functions that log a failure instead of throwing it. The
 * plug-in is looked up at each call, not when the wrapper is made.
 */
import { logger } from '@/util/logger'
import { plugin } from '../plugins'

const log = logger('platform/vendors/netSpeed')

type Operation = 'initInternetSpeed' | 'speedStart' | 'speedEnd' | 'getNetSpeed'

/** A player has to work without the vendor's speed meter. */
export const callSpeedMeter = (operation: Operation) => () => {
  try {
    const meter = plugin('HD-CCView-CCNetSpeedModule')
    // Thrown only to reach the `catch` below, so a missing meter is logged like a failing one.
    if (!meter) throw new Error('No speed meter on this device')
    meter[operation]()
  } catch (error) {
    log.log(error)
  }
}

export const initInternetSpeed = callSpeedMeter('initInternetSpeed')
export const speedStart = callSpeedMeter('speedStart')
export const getNetSpeed = callSpeedMeter('getNetSpeed')
