import { currentPosition, type Position } from '@/platform/location'
import { memberCall, quiet } from '@/request/school/calls'

const getAddressInfoByLngAndLat = memberCall<{ province: string }, unknown, Position>(
  '/api-pro/common/getAddressInfoByLngAndLat',
)

/** Full name of the province that the learner is in ("湖南省"); nothing where nobody can tell. */
export async function currentProvince(): Promise<string | undefined> {
  const position = await currentPosition().catch(() => undefined)
  const answer = position && (await getAddressInfoByLngAndLat(position, quiet))
  return answer?.code === 200 ? answer.data?.province : undefined
}
