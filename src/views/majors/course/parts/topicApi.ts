import { guestCall } from '@/request/calls'
import type { ClassPlan, MajorTopic } from './topic/topicTypes'

export {
  getCourseList,
  getCourses,
  getTimeAxis,
  getTopTeacher,
  newsList,
} from '@/request/majorContent'

export const getTopics = guestCall<MajorTopic[]>('/api-pro/school/course/topic/list')
export const getPlans = guestCall<ClassPlan[]>('/api-pro/school/course/topic/class/list')
