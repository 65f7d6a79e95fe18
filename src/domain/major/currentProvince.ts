import { currentPosition, type Position } from '@/platform/location'
import { memberCall, quiet } from '@/request/school/calls'

const getAddressInfoByLngAndLat = memberCall<{ province: string }, unknown, Position>(
  '/api-pro/common/getAddressInfoByLngAndLat',
)

/** The full name of the province in which the learner is ("湖南省"), or nothing if it is unknown. */
export async function currentProvince(): Promise<string | undefined> {
  const position = await currentPosition().catch(() => undefined)
  const answer = position && (await getAddressInfoByLngAndLat(position, quiet))
  return answer?.code === 200 ? answer.data?.province : undefined
}
